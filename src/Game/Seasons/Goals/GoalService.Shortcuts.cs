/*
 * Moves the player forward on demand by topping up what is lacking and then triggering the regular
 * action. GiveMissing fills one currency up to a price, and Raise repeats that for each level of
 * one item. The purchase and upgrade helpers build on these two before they tap the map panel or
 * buy. Ending a season instead grants the rewards of its unfinished goals directly and then resets
 * the progress.
 */
namespace Gildenrow;

// Rewards without any presentation, and the debug shortcuts: they give what a goal lacks, and then claim it the normal way.
public sealed partial class GoalService
{
    /// <summary>
    /// Gives at most one reward: the character, else the crate, else the cards, else the currency.
    /// Without a goal it does nothing.
    /// </summary>
    public void GiveAwardsForGoal(GoalTargetData? goalTargetData, string source, string subsource)
    {
        if (goalTargetData == null)
            return;
        var amount = goalTargetData.rewardAmount?.Evaluate();
        if (goalTargetData.rewardCharacter is { } character)
        {
            // The later branches depend on there being no character, so one that can't be unlocked
            // yields nothing at all.
            if (character.CanUnlock())
                UserData.current!.AddUpgradeable(new Character(character), true, source, subsource);
        }
        else if (goalTargetData.rewardCrate is { } crate)
            GiveAwardsForCrate(crate, source, subsource);
        else if (goalTargetData.rewardAsset is { } card && amount is { } cards)
            UserDataService.instance.cards?.AddCards(card, (int)cards, true, source, subsource);
        else if (goalTargetData.rewardCurrency != UserData.Currency.None && amount is { } money)
            UserDataService.instance.AddCurrency(goalTargetData.rewardCurrency, money, new(source, subsource));
    }

    public void GiveAwardsForCrate(CrateData? crate, string source, string subsource)
    {
        // Callers may pass the end of a null-conditional chain, as the season shortcut does with
        // the finale's crate.
        if (crate == null)
            return;
        var rewards = CrateOpener.Draw(crate);
        CrateOpener.Grant(rewards, source, subsource);
        var cash = rewards.OfType<IdleCurrencyCrateItemData>().Sum(reward => reward.generatedQuantity);
        Vantry.Instance.SendEvent(new TrunkOpenedEvent(source, subsource, crate.crateType.ToString(), crate.name, cash, rewards));
    }

    /// <summary>Claims the goal without its dialog. The claim grants the reward, once, and reports it under its own source.</summary>
    public void MarkCurrentGoalAsCompleted(Goal goal, string source, string subsource)
    {
        // Has to be set before the claim, which reads it to choose between adding the character
        // and giving cards for one that is already unlocked.
        goal.characterRewardIsCards = goal.goalTargetData?.rewardCharacter?.IsUnlocked() ?? false;
        CompleteGoal(goal);
    }

    public void ForceCompleteCurrentSeason(string source, string subsource)
    {
        var seasons = SeasonService.instance;
        if (seasons.currentSeasonData is not { } season)
            return;
        // Where passes the position in the full list, which is the index that IsGoalCompleted
        // expects. ToList settles which goals are unfinished before the first reward of that list
        // is given.
        foreach (var list in new[] { GoalType.Easy, GoalType.Medium, GoalType.Hard })
            foreach (var goal in season.GoalsOf(list).Where((_, index) => !IsGoalCompleted(list, index)).ToList())
                GiveAwardsForGoal(goal, source, subsource);
        // The rewards come before the reset because they are read from the season that is ending.
        // Without a finale or reward bars the crate is null and nothing is given.
        GiveAwardsForCrate(season.finaleBossData?.rewardBars.LastOrDefault()?.rewardCrate, source, subsource);
        UserDataService.instance.ResetOnAscension(1);
        OwedStories.Owe(seasons.introduction);
    }

    public void PurchaseBusinessHelper(Business? business, MapPanelItem? mapPanel, string source, string subsource)
    {
        // A business that is purchased but not yet built still goes on to the tap.
        if (business?.businessData is not { } data || mapPanel == null || business is { purchased: true, isBuilt: true })
            return;
        GiveMissing(UserData.Currency.Cash, data.buyingCost, source, subsource);
        mapPanel.BuyButtonTapped();
    }

    public void UpgradeBusinessHelper(Business? business, MapPanelItem? mapPanel, int targetLevel, string source, string subsource)
    {
        if (business?.businessData == null || mapPanel == null)
            return;
        // The countdown limits the taps to the levels that were missing at the start, so the loop
        // ends even if a tap raises nothing. From level 3 to 5 there are at most two taps.
        for (var missing = targetLevel - business.level; missing > 0 && business.level < targetLevel; missing--)
        {
            // The price is asked for one level in each round, as the level may have changed with
            // the last tap.
            GiveMissing(UserData.Currency.Cash, MultiBuyService.GetLevelUpTotalCost(business, 1), source, subsource);
            mapPanel.UpgradeButtonTapped();
        }
    }

    public void UpgradeCharacterHelper(Character character, int targetLevel, string source, string subsource) =>
        Raise(character, targetLevel, source, subsource);

    /// <summary>
    /// Raises the level from GetUpgradeLevel, which is paid for with cards, while
    /// UpgradeBusinessHelper works on business.level.
    /// </summary>
    public void UpgradeBusinessCardHelper(Business business, int targetLevel, string source, string subsource) =>
        Raise(business, targetLevel, source, subsource);

    public void PurchaseAutoCollectHelper(Business? business, string source, string subsource)
    {
        if (business?.businessData is not { } data
            || SeasonService.instance.currentSeasonData?.GetActiveBusinessData(data) is not { } entry)
            return;
        GiveMissing(UserData.Currency.Cash, entry.autoCollectCost?.Evaluate() ?? 0, source, subsource);
        // The character is raised before the purchase below. If the player doesn't own it, this
        // step is skipped and the purchase is still called.
        if (UserData.current!.characters?.FirstOrDefault(owned => owned.characterData == entry.requiredCharacter) is { } character)
            Raise(character, entry.requiredCharacterLevel, source, subsource);
        business.PurchaseAutoCollect();
    }

    static void Raise(IUpgradeable item, int targetLevel, string source, string subsource)
    {
        // Also stops below the target when the item has no further costs or no data asset.
        while (item.GetUpgradeLevel() < targetLevel && item.GetUpgradeCosts() is { } costs && item.GetDataAsset() is { } data)
        {
            // With 20 cards needed and 14 owned, 6 are added; with 25 owned, Max turns the -5 into
            // 0.
            UserDataService.instance.cards?.AddCards(data, Math.Max(0, costs.cards - item.GetNumberOfOwnedCards()), true, source,
                subsource);
            GiveMissing(UserData.Currency.Liquor, costs.softCurrency, source, subsource);
            GiveMissing(UserData.Currency.Cash, costs.idleCurrency, source, subsource);
            item.Upgrade();
        }
    }

    /// <summary>
    /// Adds just the difference: for a price of 100 and a balance of 30 it adds 70, and for a
    /// balance of 100 or more nothing.
    /// </summary>
    static void GiveMissing(UserData.Currency currency, double price, string source, string subsource)
    {
        var missing = price - UserData.current!.GetCurrencyQuantity(currency);
        if (missing > 0)
            UserDataService.instance.AddCurrency(currency, missing, new(source, subsource));
    }
}
