/*
 * Takes a goal from the request to claim it to the moment its reward has landed. CompleteGoal
 * either records the goal at once or starts a routine that queues in _claims, locks the HUD,
 * records and reports the goal, gives the reward, waits for its presentation and then refills the
 * lanes. _newlyAddedCharacter holds that routine back until the reveal of a character is over. A
 * separate endless routine keeps the notification for cash goals in step with the lanes.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Claiming a goal and handing out what it gives.</summary>
public sealed partial class GoalService
{
    /// <summary>Passed as the precalculated amount when no dialog has rolled one.</summary>
    public const double NotPrecalculated = double.MinValue;

    /// <summary>
    /// In seconds. It is both the pause between two passes of KeepCashGoalAnnounced and the
    /// remaining time that a goal must exceed to get a notification.
    /// </summary>
    const float NOTIFICATION_INTERVAL = 5;
    const string Source = "Goal Reward";

    // The claims that have not ended, the oldest first.
    readonly List<GoalTargetData> _claims = [];
    /// <summary>
    /// Not null while a reveal is pending. The claim polls it, so whatever ends a reveal has to
    /// reset it, or the claims queued behind it never get their turn.
    /// </summary>
    CharacterData? _newlyAddedCharacter;

    /// <summary>A claim ends when its reward has landed.</summary>
    public bool isClaiming => _claims.Count > 0;

    static string cashGoalNotification =>
        UserDataService.instance.contentMode == UserData.Content.Permanent ? "CashGoalReady" : "EventCashGoalReady";

    /// <summary>Claims run one after the other. A goal that is complete, or being claimed, is ignored.</summary>
    public void CompleteGoal(Goal goal, bool alreadySimulated = false, Vector2 lootExplosionPosition = default,
        double precalculatedRewardAmount = NotPrecalculated)
    {
        var definition = goal.goalTargetData;
        // The list catches a goal whose claim is still queued and therefore not recorded yet; the
        // last test catches one that is recorded.
        if (definition == null || _claims.Contains(definition) || UserDataService.instance.IsGoalComplete(definition))
            return;
        if (goal.goalTargetType is GoalTargetType.CollectIdleCurrency or GoalTargetType.CollectDynamicIdleCurrency)
            LocalNotificationService.current?.CancelNotification(cashGoalNotification);
        if (alreadySimulated)
        {
            // This path records the goal but gives no reward. The lanes are refilled before the
            // event, so listeners already see the next goals.
            IncrementGoal(definition);
            UpdateGoals(false);
            onGoalCompleted?.Invoke(goal);
            return;
        }
        StartRoutine(CompleteGoalSequence(goal, lootExplosionPosition, precalculatedRewardAmount));
    }

    IEnumerator CompleteGoalSequence(Goal goal, Vector2 position, double precalculatedRewardAmount)
    {
        var definition = goal.goalTargetData!;
        // Read before the claim adds itself, since its own entry would make isClaiming true.
        var mustWait = isClaiming;
        _claims.Add(definition);
        try
        {
            if (mustWait)
                yield return WaitForEarlierClaims(definition);
            // The season or the content may have changed since the goal was offered.
            if (SeasonService.instance.GetTypeForGoal(definition) == GoalType.None)
                yield break;
            HudManager.current?.DisableScreenButtons();
            // Recorded before the reward is given, so a presentation that is cut short leaves the
            // goal complete and its lane free.
            IncrementGoal(definition);
            SendGoalCompleteEvent(definition);
            if (UserDataService.instance.contentMode == UserData.Content.Permanent)
                OwedStories.Owe(SeasonService.instance.currentSeasonData!.GetGoalPlotPointSequenceData(UserData.current!.goal));

            yield return GiveAndReveal(goal, position, precalculatedRewardAmount);
            BringNextGoal(goal);
        }
        finally
        {
            // Runs on the early exit above as well; an entry left behind would block the queue.
            // Only the last claim in the queue gives the buttons back.
            _claims.Remove(definition);
            // When the game shuts down, the HUD may be destroyed before this service.
            if (isAlive && !isClaiming)
                EnableScreenButtons();
        }
    }

    IEnumerator WaitForEarlierClaims(GoalTargetData claim)
    {
        // New claims go to the end and each one removes itself, so the head is the claim whose
        // turn it is. With A, B and C queued, C waits until both A and B are gone.
        while (_claims[0] != claim)
            yield return null;
    }

    IEnumerator GiveAndReveal(Goal goal, Vector2 position, double precalculatedRewardAmount)
    {
        // Set before the reward is given, so a new season that starts in the meantime can clear it
        // and the reveal is skipped. Cards need no reveal.
        _newlyAddedCharacter = goal.characterRewardIsCards ? null : goal.goalTargetData!.rewardCharacter;
        // The routine goes on only when done is called, so each path through GiveReward has to end
        // in that call.
        yield return Until.Called(done => GiveReward(goal, position, precalculatedRewardAmount, done));
        if (_newlyAddedCharacter is { } character)
        {
            // The reveal would wait for a lesson, and the HUD, which is locked for the claim, for the reveal.
            PlotPointDialog.PutOffLessons();
            ScreenManager.instance.StartAbstractCharacterRevealSequence(character, ClearAddedCharacter);
        }
        while (_newlyAddedCharacter != null)
            yield return null;
    }

    void BringNextGoal(Goal completed)
    {
        // Comes before the event and the map update, so that both find the refilled lanes.
        UpdateGoals(true);
        if (onGoalCompleted != null)
        {
            Log.Info("#SeasonPromoService# GoalCompletedCalled");
            onGoalCompleted(completed);
        }
        if (ScreenManager.current is { currentScreenID: ScreenID.Map } screens)
            screens.mapScreen?.UpdateAllMapPanelsGoalComplete();
    }

    // Grants the reward within this call; onShown may be called later.
    void GiveReward(Goal goal, Vector2 position, double precalculatedRewardAmount, Action onShown)
    {
        var definition = goal.goalTargetData!;
        var subsource = definition.name;
        var spawn = new LootExplosion.SpawnParameters(position.X, position.Y, 0, "Products");
        var vantry = new LootExplosion.VantryParameters(true, Source, subsource);
        // A case with a presentation returns and leaves onShown to it. The others, including a
        // reward that matches no case, reach the call at the end, so the queue moves on.
        switch (goal.goalRewardType)
        {
            case GoalRewardType.Character:
                GiveCharacter(definition.rewardCharacter!, goal.characterRewardIsCards, subsource);
                break;
            case GoalRewardType.Crate:
                ScreenManager.instance.RewardAndShowCrateDialog(definition.rewardCrate!, "Goal", subsource, "Crate Reward", "", "", false,
                    _ => onShown());
                return;
            case GoalRewardType.Cards:
                var card = definition.rewardAsset!;
                // Any value but the marker, even 0, is taken as the amount that was already
                // rolled; rolling again could give a different number.
                var count = precalculatedRewardAmount == NotPrecalculated ? card.GenerateRewardItemQuantity() : precalculatedRewardAmount;
                LootExplosion.Explode(LootType.card, new LootCardData(card, count), spawn, vantry, new(false, -1),
                    onAllItemsCollected: onShown);
                return;
            case GoalRewardType.Currency
                when definition.rewardAmount != null && CurrencyKind.Find(definition.rewardCurrency)?.loot() is { } loot:
                var service = UserDataService.instance;
                var amount = goal.GetRewardAmount();
                // The balance gets the full amount at once, and an offset of the opposite sign
                // stands against it until the loot is collected. For 500 that is +500 and an
                // offset of -500, which is then cleared.
                service.AddCurrency(definition.rewardCurrency, amount);
                var offset = service.AddCurrencyOffset(definition.rewardCurrency, -amount);
                LootExplosion.Explode(loot, amount, spawn, vantry, new(true, offset), onAllItemsCollected: () =>
                {
                    service.ClearCurrencyOffset(offset);
                    onShown();
                });
                return;
        }
        onShown();
    }

    void GiveCharacter(CharacterData character, bool asCards, string subsource)
    {
        if (asCards)
        {
            var count = DataManager.instance.coreConfigurationData.GetCardRewardForUnlockedCharacter(character);
            UserDataService.instance.cards?.AddCards(character, count, true, Source, character.displayName, "goal", subsource);
            return;
        }
        UserData.current!.AddUpgradeable(new Character(character), true, Source, subsource);
        EnableScreenButtons();
        BadgeNotificationService.current?.CheckNotifications();
    }

    /// <summary>
    /// Given to the reveal as its callback; it ends the wait in GiveAndReveal.
    /// </summary>
    public void ClearAddedCharacter() => _newlyAddedCharacter = null;
    public void EnableScreenButtons() => HudManager.current?.ConditionalEnableScreenButtons();

    IEnumerator KeepCashGoalAnnounced()
    {
        while (true)
        {
            if (UserData.current?.currentUserDataProgress is { } progress && LocalNotificationService.current is { } notifications)
            {
                // TimeSpan.MaxValue here means that no lane has a time at which it will be
                // complete.
                var soonest = progress.goalStates.Min(lane => lane.GetTimeUntilGoalIsComplete());
                // An unfocused window plays on, so a notification that is about to ring there isn't cancelled.
                if (Machine.hasFocus || soonest.TotalSeconds > NOTIFICATION_INTERVAL)
                    notifications.CancelNotification(cashGoalNotification);
                // Scheduled anew on each pass, so a changed income moves the time. With 90.7
                // seconds left it is set for 90; with 4 left, none is set. MaxValue is excluded
                // because its seconds don't fit an int.
                if (soonest != TimeSpan.MaxValue && soonest.TotalSeconds > NOTIFICATION_INTERVAL)
                    notifications.ScheduleNotification(cashGoalNotification, (int)soonest.TotalSeconds);
            }
            yield return new WaitSeconds(NOTIFICATION_INTERVAL);
        }
    }
}
