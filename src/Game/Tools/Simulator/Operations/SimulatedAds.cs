namespace Gildenrow;

public static class SimulatedAds
{
    /// <summary>The scene has no HUD, so the reward goes straight to the bonus rule of its multiplier button.</summary>
    public static void Watch()
    {
        VideoAdButtonUtils.GiveVideoReward();
        ReportBuilder.instance.AddEntry("WATCHED an ad");
    }
}
