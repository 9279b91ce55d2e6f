namespace Gildenrow;

public sealed partial class UserDataService
{
    /// <summary>Resets what an earlier run has left of the event progression. The summary stays.</summary>
    public void PrepareEventRun(string runID)
    {
        var progression = user.eventUserDataProgress!;
        if (progression.contentName == runID || contentMode == UserData.Content.TimeLimitedEvent)
            return;
        AbstractCharacter[] people = [.. progression.characters, .. progression.repeaters];
        foreach (var person in people)
            person.Release();
        progression.ResetToDefaultValues(false);
        progression.adBonusEndTimeUtc = progression.lastActiveTime = progression.liquorAdAvailableTime = DateTime.MinValue;
        progression.highestCostumeLevel = 1;
        progression.cashPerSecond = 0;
        progression.contentName = runID;
        InitializeContent(UserData.Content.TimeLimitedEvent);
        // The hill was cleared while a wrong date named another run. The shops are gone, but not what its summary knows.
        if (user.eventSummaryState is var summary && summary.eventID == runID)
            (progression.liquors, progression.lifeTimeCashEarned) = (summary.softCurrency + summary.paidSoftCurrency, summary.progress);
    }
}
