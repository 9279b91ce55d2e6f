/*
 * Turns design data into owned content and a played progression back into a fresh one.
 * InitializeLookupSystem comes first, because every path that touches lookupSystem throws before
 * it. Saved entries are then initialised and put into the lookup, and UnlockDefaults relies on
 * that to tell what is missing. New entries go through the Add methods of this class, while the
 * repair of old saves writes to the stored lists directly.
 */
namespace Gildenrow;

// Filling a progression from its design data, and taking it back to the start.
public sealed partial class UserProgressData
{
    const string CarOfOldSaves = Constants.ORRIN_CAR_OLD_CHARACTER_DATA_KEY;

    /// <summary>
    /// Starts with an empty lookup; a second call drops what was registered, so
    /// PopulateLookupSystem has to follow for owned entries to be found again.
    /// </summary>
    public void InitializeLookupSystem() => _lookupSystem = new UpgradeableLookupSystem();

    public void InitializeSavedUpgradeables()
    {
        foreach (var upgradeable in OwnedUpgradeables())
            upgradeable.Initialize();
    }

    public void PopulateLookupSystem()
    {
        foreach (var upgradeable in OwnedUpgradeables())
            lookupSystem.Add(upgradeable);
    }

    /// <summary>
    /// Can run again on the same save, since each case asks the lookup system before it adds. Null
    /// entries match no case and are skipped.
    /// </summary>
    public void UnlockDefaults(IEnumerable<IProgressData?> dataAssets)
    {
        foreach (var data in dataAssets)
        {
            switch (data)
            {
                case BusinessData businessData:
                    // Businesses have no ownedByDefault check: each one in the data gets an entry,
                    // and whether it is built is asked separately through isBuilt.
                    AddMissingBusiness(businessData);
                    break;
                case CharacterData characterData:
                    // An owned character gets at most its missing costume. Only when the call
                    // returns false, meaning not owned, does ownedByDefault decide whether it is
                    // added.
                    if (!TryUnlockMissingDefaultCostume(UpgradeableType.Character, characterData) && characterData.ownedByDefault)
                        AddCharacter(Initialized(new Character(characterData)), false, "Owned by default", "Unlock defaults");
                    break;
                case RepeaterData repeaterData:
                    if (!TryUnlockMissingDefaultCostume(UpgradeableType.Repeater, repeaterData) && repeaterData.ownedByDefault)
                        AddRepeater(Initialized(new Repeater(repeaterData)), false, "Owned by default", "Unlock defaults");
                    break;
            }
        }
    }

    public void ResetToDefaultValues(bool performBusinessReset = true)
    {
        contentMode = UserData.Content.None;
        contentName = "";
        isFirstStart = true;
        seasonIndex = 0;
        isLastSeason = false;
        cash = 0;
        liquors = 0;
        cashEarnedSinceAscension = 0;
        lifeTimeCashEarned = 0;
        highestCharacterLevel = 1;
        highestBusinessLevel = 0;
        lastSeenEventGoalProgress = 0;
        lastEventRewardThreshold = 0;
        cashWhileAway = 0;
        cashCrateLevel = 1;
        // The setter also recomputes secondsSinceLastTimerTrunk when a timer service exists;
        // counted from DateTime.MinValue, that is over 63 billion seconds on a present-day clock.
        lastCrateCollectTime = DateTime.MinValue;
        floatingAdAvailableTime = DateTime.MinValue;
        SetProperty(DateTime.MinValue, ExpiredAdBonusEnd);
        didPurchaseFirstTimeBuyerPack = false;
        ForgetStories();

        foreach (var state in goalStates)
            state.Reset();
        cards.Reset();
        tradeState.Reset(true);
        finaleBossState.Reset();
        storeState.Reset();
        userPromoStatus.Clean();
        globalPromoStatus.Clean();
        globalPromoCampaignStatus.Clean();
        seasonPassStatus.Clean();
        ClearListProperty(EndedPasses);

        _characters.Clear();
        _repeaters.Clear();
        _costumes.Clear();
        if (performBusinessReset)
        {
            // With a business reset, the Business objects stay in the list and only their user
            // data is reset.
            foreach (var business in businesses)
                business.ResetUserData();
        }
        else
        {
            // Deactivation walks the businesses view, so it has to come before the list is
            // cleared.
            foreach (var business in businesses)
                business.DeactivateBusiness();
            _businesses.Clear();
        }

        _characters.DropView();
        _repeaters.DropView();
        _businesses.DropView();
        _costumes.DropView();
    }

    public override void Clean()
    {
        _characters.RemoveDuplicates();
        _repeaters.RemoveDuplicates();
        _businesses.RemoveDuplicates();
        _costumes.RemoveDuplicates();
    }

    /// <summary>A save of an older build may still offer a goal that was claimed before.</summary>
    public override void AfterLoad()
    {
        // The list is chosen by the goal type the lane holds, not by the lane's position. A lane
        // holding Medium with index 4 is reset if mediumGoalState has index 4 as complete; a lane
        // with another type is left alone.
        foreach (var lane in goalStates)
        {
            var list = lane.currentGoalType switch
            {
                GoalType.Easy => easyGoalState,
                GoalType.Medium => mediumGoalState,
                GoalType.Hard => hardGoalState,
                _ => null,
            };
            if (list != null && list.IsGoalIndexComplete(lane.currentGoalIndex))
                lane.ResetGoalProgress();
        }
    }

    /// <summary>
    /// The collection expression copies the four views into a new sequence, so a list may change
    /// while a caller walks the result.
    /// </summary>
    IEnumerable<IUpgradeable> OwnedUpgradeables() => [.. businesses, .. characters, .. repeaters, .. costumes];

    /// <summary>
    /// Only the name is set here. Initialize runs before AddBusiness, which reads businessData for
    /// its own duplicate check.
    /// </summary>
    void AddMissingBusiness(BusinessData businessData)
    {
        if (lookupSystem.Get(UpgradeableType.Business, businessData) == null)
            AddBusiness(Initialized(new Business { dataName = businessData.GetDataName() }));
    }

    /// <returns>Whether the character is owned at all.</returns>
    bool TryUnlockMissingDefaultCostume(UpgradeableType type, AbstractCharacterData characterData)
    {
        if (lookupSystem.Get(type, characterData) == null)
            return false;

        if (lookupSystem.Get(UpgradeableType.Costume, characterData.defaultCostume) == null)
            AddNewCostume(characterData.defaultCostume, "Pre-costume feature character", "");
        return true;
    }

    static T Initialized<T>(T upgradeable) where T : IUpgradeable
    {
        upgradeable.Initialize();
        return upgradeable;
    }

    // Old saves have the car as a character, or as a repeater without a name; both become the named repeater.
    void RepairRepeaters()
    {
        var saved = GetListProperty<Repeater>(REPEATER_LIST_PROPERTY);
        if (saved.Count == 0)
            TurnOldCarIntoRepeater();
        else if (saved.All(repeater => repeater.dataName != CarOfOldSaves)
            && saved.Find(repeater => string.IsNullOrEmpty(repeater.dataName)) is { } nameless)
            nameless.dataName = CarOfOldSaves;
    }

    void TurnOldCarIntoRepeater()
    {
        var car = GetEnumerableForListProperty<Character>(CHARACTER_LIST_PROPERTY).FirstOrDefault(c => c.dataName == CarOfOldSaves);
        // Without repeater data for the car in the current content, the character stays as it is
        // and no progress is lost.
        if (car == null || Find(UpgradeableType.Repeater)(CarOfOldSaves) is not RepeaterData repeaterData)
            return;

        var repeater = new Repeater(repeaterData) { dataName = CarOfOldSaves };
        repeater.SetProperty(car.level, "level");
        repeater.startTimeUtc = car.GetRepeaterStartTimeUtc();
        // Stored directly, not through AddRepeater, which needs the lookup system and would send
        // an unlock event. Level and start time are copied before the character is removed.
        AddItemToListProperty(repeater, REPEATER_LIST_PROPERTY);
        RemoveCharacter(car);
    }
}
