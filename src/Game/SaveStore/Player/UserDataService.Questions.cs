/*
 * Answers questions about trades, costumes and crates from the progression and the design data,
 * and keeps the records that belong to opening crates and reaching event milestones. Costume
 * questions can name a content and otherwise use the active one. Opening a timer crate also
 * restarts its waiting time and, where allowed, schedules a notification. Milestones always work
 * on the event's progression.
 */
namespace Gildenrow;

// What other features ask about crates, trades and costumes of the active content.
public sealed partial class UserDataService
{
    /// <summary>
    /// A trade that takes an asset is judged by cards alone, and a missing collection counts as 0
    /// cards. The required quantity is cut to a whole number for cards but compared as it is for
    /// currency. A trade that takes no currency can always be afforded.
    /// </summary>
    public bool CanAffordTrade(TradeData tradeData)
    {
        if (tradeData.takesAsset is { } asset)
            return (cards?.GetCardAmount(asset.GetLegacyCardType()) ?? 0) >= (int)tradeData.takesQuantity;
        return tradeData.takesCurrency == UserData.Currency.None
            || user.GetCurrencyQuantity(tradeData.takesCurrency) >= tradeData.takesQuantity;
    }

    public bool IsCostumeDefault(CostumeData costumeData) =>
        DataManager.instance.allCharacterDatas.Any(character => character.defaultCostume == costumeData);

    public AbstractCharacterData? GetAbstractCharacterDataFromCostumeData(CostumeData costumeData) =>
        GetAbstractCharacterDataFromCostumeData(costumeData, contentMode);

    /// <summary>
    /// Null means that nobody in the lists searched wears it. For the event its own characters go
    /// first and the permanent ones are the fallback. With no content named, only the list of the
    /// active content is searched.
    /// </summary>
    public AbstractCharacterData? GetAbstractCharacterDataFromCostumeData(CostumeData costumeData, UserData.Content contentMode)
    {
        var data = DataManager.instance;
        return contentMode switch
        {
            UserData.Content.Permanent => Wearer(data.allPermanentCharactersData),
            UserData.Content.TimeLimitedEvent => Wearer(data.allEventCharactersData) ?? Wearer(data.allPermanentCharactersData),
            _ => Wearer(this.contentMode == UserData.Content.Permanent ? data.allPermanentCharactersData : data.allEventCharactersData),
        };

        AbstractCharacterData? Wearer(IEnumerable<AbstractCharacterData> characters) =>
            characters.FirstOrDefault(character => character.allCostumeData.Contains(costumeData));
    }

    /// <summary>The costumes that may get cards, in the order of who wears them; none where the progression doesn't hold one.</summary>
    public List<Costume?> GetCostumesThatCanReceiveCards(UpgradeableType upgradeableType) =>
        GetCostumesThatCanReceiveCards(upgradeableType, contentMode);

    /// <summary>
    /// Leaves out default and locked costumes. Gaps stay in the list as null: if the second of
    /// three unlocked costumes isn't in the progression, the result is first, null, third. Callers
    /// have to expect that.
    /// </summary>
    public List<Costume?> GetCostumesThatCanReceiveCards(UpgradeableType upgradeableType, UserData.Content contentMode)
    {
        if (user.GetUserProgressDataFromContent(contentMode) is not { } progression)
            return [];

        IEnumerable<AbstractCharacter> wearers = upgradeableType switch
        {
            UpgradeableType.Character => progression.characters,
            UpgradeableType.Repeater => progression.repeaters,
            _ => throw new NotImplementedException("No costumes for a " + upgradeableType),
        };
        return [.. wearers
            .Select(wearer => wearer.abstractCharacterData)
            .Where(data => data is { allCostumeData.Count: > 0 })
            .SelectMany(data => data!.GetAllUnlockedNonDefaultCostumeData())
            .Select(data => progression.costumes.FirstOrDefault(costume => costume.costumeData == data))];
    }

    /// <summary>Counts opened crates for the goals; it grants nothing.</summary>
    public void AddCrate(CrateType crateType, int amount)
    {
        foreach (var lane in user.currentUserDataProgress!.goalStates)
            lane.cratesOpened.AddCrate(crateType, amount);

        // Restarted before the event is raised, so listeners already see the new collect time.
        if (crateType == CrateType.Timer)
            RestartTimerTrunk();
        onCrateOpened?.Invoke(crateType);
    }

    public void CloseCrate(CrateType crateType) => onCrateClosed?.Invoke(crateType);

    /// <summary>
    /// The collect time is set in any case; only the notification depends on the player having been
    /// asked for permission. Each content schedules under a name of its own.
    /// </summary>
    void RestartTimerTrunk()
    {
        user.lastCrateCollectTime = TimerService.instance!.now;
        if (user.notificationState is not { permissionRequested: true })
            return;

        if (contentMode == UserData.Content.TimeLimitedEvent)
            LocalNotificationService.instance.ScheduleNotification("EventTimerTrunk", timerCrateInSeconds);
        else if (contentMode == UserData.Content.Permanent)
            LocalNotificationService.instance.ScheduleNotification("TimerTrunk", timerCrateInSeconds);
    }

    /// <summary>
    /// Completes each milestone passed since the last call, in rising order. With 1 as the last one
    /// and 3 reached now, it reports 2 and then 3.
    /// </summary>
    public void RefreshMilestoneProgress()
    {
        if (EventService.instance.milestoneList is not { } milestones)
            return;
        var progression = user.eventUserDataProgress!;
        var target = milestones.GetThresholdIndexAtValue(EventService.instance.CountedProgress(milestones.goalVariable));
        for (var i = progression.lastEventRewardThreshold + 1; i <= target; i++)
        {
            Vantry.Instance.SendEvent(
                new ZRWActionEvent("eventThresholdComplete", i.ToString(System.Globalization.CultureInfo.InvariantCulture)));
            onEventMilestoneCompleted?.Invoke(i);
        }
        // Written after the loop, so listeners of onEventMilestoneCompleted still find the old
        // threshold in the progression.
        progression.lastEventRewardThreshold = target;
    }
}
