namespace Gildenrow;

public sealed partial class UserDataService
{
    /// <summary>Resets the event progression for a new run; call it in town only. The summary stays, since it may be unpaid.</summary>
    public void BeginEventRun(string runID)
    {
        var progression = user.eventUserDataProgress!;
        AbstractCharacter[] people = [.. progression.characters, .. progression.repeaters];
        foreach (var person in people)
            person.Release();
        progression.ResetToDefaultValues(false);
        progression.adBonusEndTimeUtc = progression.lastActiveTime = progression.liquorAdAvailableTime = DateTime.MinValue;
        progression.highestCostumeLevel = 1;
        progression.cashPerSecond = 0;
        progression.contentName = user.eventRunID = runID;
        InitializeContent(UserData.Content.TimeLimitedEvent);
    }
}
