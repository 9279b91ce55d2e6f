/*
 * Logs an error when the expected keys aren't all there.
 */
namespace Gildenrow;

/// <summary>Checks the keys only: the days challenge has no settings.</summary>
public sealed class DaysChallengeParser : ChallengeParser<DaysChallengeSettings>
{
    /// <summary>
    /// Null is the result for complete data too, so a caller can't take it as a failure; only the
    /// log tells.
    /// </summary>
    public override DaysChallengeSettings? ParseChallengeSettings(JsonData json)
    {
        if (!ValidateJsonData(json, "SeasonPassSettings", "ChallengeActive", "ChallengeID", "ChallengeProgressBarRewards", "GoalsSettings",
            "StartingQuestIds", "ChallengeStartDate", "ChallengeEndDate"))
            Log.Error("#SeasonPassChallenge# JsonData doesn't contain all required keys");
        return null;
    }
}
