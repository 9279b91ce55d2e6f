/*
 * Works one goal lane until it can be claimed, then claims it and dismisses the dialog for the
 * next goal. CompleteGoal loops on the claim flag, and WorkOn turns the goal's target type into
 * one round of play, so a round needn't finish the goal. Rounds lean on the street actions for
 * collecting and buying. A goal that can't be worked ends in a DriverException instead of looping.
 */
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow;

// Working a goal until it can be claimed, and claiming it.
public static partial class PlayerActions
{
    const string Easy = nameof(GoalType.Easy);

    /// <param name="goalType">The lane: Easy, Medium or Hard.</param>
    public static IEnumerator CompleteGoal(string goalType)
    {
        var goal = new GoalStub(goalType);
        Log.Info("Type Goal from Complete: " + goal.SelectedGoalTargetType);
        // The flag and the target type are both read afresh for each round. A goal that is
        // claimable from the start gets no round at all.
        while (!goal.SelectedGoalCanClaim)
            yield return WorkOn(goal);
        yield return Pause(3);
    }

    public static IEnumerator CollectReadyGoal()
    {
        yield return WaitAndTap(Ours("Claim Button"), 30);
        yield return WaitFor<GoalClaimedDialog>(30);
        yield return WaitAndTap(Ours("OK Button"), 30);
        yield return Pause(2);
        yield return null;
    }

    public static IEnumerator ClaimNewGoalDialog()
    {
        yield return WaitFor<NewGoalDialog>(60);
        // Goes back on the very dialog that the wait has just found, so nothing may wait in
        // between.
        PressBack<NewGoalDialog>(AwaitedObj);
        yield return Pause(2);
    }

    /// <summary>
    /// The names are matched against the enum's members as text, because the driver hands the type
    /// over as a string. An infinite price for CollectDynamicIdleCurrency is never near, so
    /// SaveUpFor puts cash into customers after each collection.
    /// </summary>
    static IEnumerator WorkOn(GoalStub goal) => goal.SelectedGoalTargetType switch
    {
        nameof(GoalTargetType.CollectFromBusiness) => CollectBusinessCash(goal.GetTargetDataBusinessDisplayName),
        nameof(GoalTargetType.HaveBusinessAtCustomerLevel) => PurchaseCustomer(goal.GetTargetDatabusinessDataForLevelGoalName),
        nameof(GoalTargetType.OwnBusiness) => PurchaseBusiness(goal.GetGoalBusinessNameToOwn, goal.GetBusinessToOwnAmt),
        nameof(GoalTargetType.HaveCustomers) => HavexCustomers(),
        nameof(GoalTargetType.CollectIdleCurrency) => CollectTotalNumIdleCurrency(),
        nameof(GoalTargetType.CollectDynamicIdleCurrency) => SaveUpFor(double.PositiveInfinity),
        nameof(GoalTargetType.UpgradeCharacters) => UpgradeSomebody(),
        nameof(GoalTargetType.PurchaseAutoCollectForBusiness) => WorkOnAutomation(goal.GetNameOfBusinessToAutomate),
        var other => throw new DriverException($"CompleteGoal can't work a goal of the kind {other}"),
    };

    static IEnumerator UpgradeSomebody()
    {
        var player = UserData.current!;
        // Takes the first character that is both unlocked and affordable. The unlocked test comes
        // first, so the upgradeable is looked up only for characters that pass it.
        var person = DataManager.instance.allCharacterDatas.FirstOrDefault(data => player.IsUnlocked(UpgradeableType.Character, data)
            && player.CanAffordUpgrade(player.GetUpgradeableFromData(UpgradeableType.Character, data)!));
        if (person == null)
            throw new DriverException("there are cards and cider for nobody's upgrade");
        yield return WaitAndTap(Ours("Characters Button"), 30);
        yield return WaitFor<CharacterScreen>(30);
        // Hands the chosen character to the screen's own card handler, so its card needn't be
        // found or scrolled into view.
        CallComponentMethod(AwaitedObj, nameof(CharacterScreen), nameof(CharacterScreen.HandleCharacterCardPressed), person);
        yield return WaitAndTap(Ours("Upgrade Button"), 30);
        yield return ReadOn();
    }

    // One step a call: meet the requirements, else save up the cash, else buy the automation.
    static IEnumerator WorkOnAutomation(string business)
    {
        // Not an iterator: the terms are checked, and the exception thrown, at the call itself,
        // and the coroutine returned is the single step chosen. A missing character level can't be
        // earned on the street, so it throws, while other unmet requirements are met by buying
        // customers.
        var terms = SeasonService.instance.currentSeasonData!.GetActiveBusinessData(DataOf(business))!;
        if (!terms.doesMeetAutoCollectRequirements)
            return terms.requiredCharacter is { } person
                ? throw new DriverException($"{business} can't be automated without {person.name} at level {terms.requiredCharacterLevel}")
                : PurchaseCustomer(business);
        return terms.canPurchaseAutoCollect ? Automate(business) : SaveUpFor(terms.autoCollectCost!.Evaluate());
    }

    // Two rounds of the street. While the price is far away, their cash goes into customers, the best shop first.
    static IEnumerator SaveUpFor(double price)
    {
        const int FarAwayInTurns = 12;
        var before = TestPlayerData.PlayerCashInFull;
        yield return CollectFrom(Panels());
        yield return CollectFrom(Panels());
        var cash = TestPlayerData.PlayerCashInFull;
        // Near means that twelve more gains like this one would cover the rest. If cash rose from
        // 1,000 to 1,500, the reach is 6,000: a price of 7,000 lacks 5,500 and is saved for, while
        // 8,000 lacks 6,500 and sends the cash into customers.
        if (price - cash <= (cash - before) * FarAwayInTurns)
            yield break;
        // Best means the highest buying cost. Each sign is checked only when its turn comes, since
        // an earlier purchase may have used up the cash.
        foreach (var business in Panels().OrderByDescending(PriceOf).Select(NameOf))
            if (ButtonInteractable(SignOf(business)))
                yield return PurchaseCustomer(business);
    }

    static double PriceOf(SceneObject panel) => DataOf(NameOf(panel)).buyingCost;
    static BusinessData DataOf(string business) => OfPanel<BusinessData>(business, nameof(MapPanelItem.businessData));

    static IEnumerator Automate(string business)
    {
        Tap(OfPanel<Button>(business, nameof(MapPanelItem.autoCollectBuyButton)).sceneObject);
        yield return WaitAndTap(Ours("Automate Button"), 30);
        yield return Pause(2);
    }
}
