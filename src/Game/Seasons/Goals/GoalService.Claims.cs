using System.Numerics;

namespace Gildenrow;

/// <summary>Claiming a goal and handing out what it gives.</summary>
public sealed partial class GoalService
{
    /// <summary>"No amount was shown before."</summary>
    public const double NotPrecalculated = double.MinValue;

    const float NOTIFICATION_INTERVAL = 5;
    const string Source = "Goal Reward";

    CharacterData? _newlyAddedCharacter;

    static string cashGoalNotification =>
        UserDataService.instance.contentMode == UserData.Content.Permanent ? "CashGoalReady" : "EventCashGoalReady";

    public void CompleteGoal(Goal goal, bool alreadySimulated = false, Vector2 lootExplosionPosition = default,
        double precalculatedRewardAmount = NotPrecalculated)
    {
        if (goal.goalTargetType is GoalTargetType.CollectIdleCurrency or GoalTargetType.CollectDynamicIdleCurrency)
            LocalNotificationService.instance?.CancelNotification(cashGoalNotification);
        if (alreadySimulated)
        {
            IncrementGoal(goal.goalTargetData!);
            UpdateGoals(false);
            onGoalCompleted?.Invoke(goal);
            return;
        }
        _newlyAddedCharacter = goal.goalRewardType == GoalRewardType.Character ? goal.goalTargetData!.rewardCharacter : null;
        HudManager.instance?.DisableScreenButtons();
        StartRoutine(CompleteGoalSequence(goal, lootExplosionPosition, precalculatedRewardAmount));
    }

    IEnumerator CompleteGoalSequence(Goal goal, Vector2 position, double precalculatedRewardAmount)
    {
        var definition = goal.goalTargetData!;
        var isPermanent = UserDataService.instance.contentMode == UserData.Content.Permanent;
        PlotPointSequenceData? story = null;
        try
        {
            IncrementGoal(definition);
            SendGoalCompleteEvent(definition);
            if (isPermanent)
                story = SeasonService.instance.currentSeasonData?.GetGoalPlotPointSequenceData(UserData.current!.goal);
            goalPlotPointPending = story != null;

            yield return Until.Called(done => GiveReward(goal, position, precalculatedRewardAmount, done));

            if (_newlyAddedCharacter is { } character && !goal.characterRewardIsCards)
            {
                ScreenManager.instance.StartAbstractCharacterRevealSequence(character, ClearAddedCharacter);
                while (_newlyAddedCharacter != null)
                    yield return null;
            }
            ClearAddedCharacter();

            UpdateGoals(true);
            if (onGoalCompleted != null)
            {
                Log.Info("#SeasonPromoService# GoalCompletedCalled");
                onGoalCompleted(goal);
            }
            HudManager.instance?.DisableScreenButtons();
            goalPlotPointPending = false;
            if (ScreenManager.instance is { currentScreenID: ScreenID.Map } screens)
                screens.mapScreen?.UpdateAllMapPanelsGoalComplete();

            if (story != null)
                yield return Until.Called(done => PlotPointDialog.ShowOverlaySequence(story, EnableScreenButtons, done));
        }
        finally
        {
            goalPlotPointPending = false;
            EnableScreenButtons();
        }
    }

    // The player's goods change within this call; onShown may come later.
    void GiveReward(Goal goal, Vector2 position, double precalculatedRewardAmount, Action onShown)
    {
        var definition = goal.goalTargetData!;
        var subsource = definition.name;
        var spawn = new LootExplosion.SpawnParameters(position.X, position.Y, 0, "Products");
        var vantry = new LootExplosion.VantryParameters(true, Source, subsource);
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
                var count = precalculatedRewardAmount == NotPrecalculated ? card.GenerateRewardItemQuantity() : precalculatedRewardAmount;
                LootExplosion.Explode(LootType.card, new LootCardData(card, count), spawn, vantry, new(false, -1), onAllItemsCollected: onShown);
                return;
            case GoalRewardType.Currency when definition.rewardAmount != null && LootOf(definition.rewardCurrency) is { } loot:
                var service = UserDataService.instance;
                var amount = goal.GetRewardAmount();
                service.AddCurrency(definition.rewardCurrency, false, amount: amount);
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
        BadgeNotificationService.instance?.CheckNotifications();
    }

    static LootType? LootOf(UserData.Currency currency) => currency switch
    {
        UserData.Currency.Cash => LootType.cash,
        UserData.Currency.DazeVodaz => LootType.dazevodaz,
        UserData.Currency.Liquor => LootType.liquor,
        _ => null,
    };

    public void ClearAddedCharacter() => _newlyAddedCharacter = null;
    public void EnableScreenButtons() => HudManager.instance?.ConditionalEnableScreenButtons();

    IEnumerator KeepCashGoalAnnounced()
    {
        while (true)
        {
            if (UserData.current?.currentUserDataProgress is { } progress && LocalNotificationService.instance is { } notifications)
            {
                notifications.CancelNotification(cashGoalNotification);
                var soonest = progress.goalStates.Min(lane => lane.GetTimeUntilGoalIsComplete());
                if (soonest != TimeSpan.MaxValue && soonest.TotalSeconds > NOTIFICATION_INTERVAL)
                    notifications.ScheduleNotification(cashGoalNotification, (int)soonest.TotalSeconds);
            }
            yield return new WaitSeconds(NOTIFICATION_INTERVAL);
        }
    }

    // Without any presentation

    public void GiveAwardsForGoal(GoalTargetData? goalTargetData, string source, string subsource)
    {
        if (goalTargetData == null)
            return;
        var amount = goalTargetData.rewardAmount?.Evaluate();
        if (goalTargetData.rewardCharacter is { } character)
        {
            if (character.CanUnlock())
                UserData.current!.AddUpgradeable(new Character(character), true, source, subsource);
        }
        else if (goalTargetData.rewardCrate is { } crate)
            GiveAwardsForCrate(crate, source, subsource);
        else if (goalTargetData.rewardAsset is { } card && amount is { } cards)
            UserDataService.instance.cards?.AddCards(card, (int)cards, true, source, subsource);
        else if (goalTargetData.rewardCurrency != UserData.Currency.None && amount is { } money)
            UserDataService.instance.AddCurrency(goalTargetData.rewardCurrency, true, source, subsource, amount: money);
    }

    public void GiveAwardsForCrate(CrateData? crate, string source, string subsource)
    {
        if (crate == null)
            return;
        var rewards = CrateOpener.Draw(crate);
        CrateOpener.Grant(rewards, source, subsource);
        var cash = rewards.OfType<IdleCurrencyCrateItemData>().Sum(reward => reward.generatedQuantity);
        Vantry.Instance.SendEvent(new TrunkOpenedEvent(source, subsource, crate.crateType.ToString(), crate.name, cash, rewards));
    }
}
