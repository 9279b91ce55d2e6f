/*
 * Wraps the immutable record of one milestone and hands out its values unchanged.
 */
namespace Gildenrow;

/// <summary>One milestone with its items in the server's own form.</summary>
public sealed class MilestoneRewardResponse(MilestoneRewardResponse.MilestoneRewardResponseData data)
{
    /// <summary>
    /// Reward and fallback travel together; nothing here chooses between them, so that is left to
    /// the caller.
    /// </summary>
    public readonly record struct MilestoneRewardResponseData(
        double threshold, ItemResponseData reward, ItemResponseData fallback, bool isFeatured, string plotpointId);

    public double GetThreshold() => data.threshold;
    public ItemResponseData GetReward() => data.reward;
    public ItemResponseData GetFallback() => data.fallback;
    public bool IsFeatured() => data.isFeatured;
    public string GetPlotPointId() => data.plotpointId;
}
