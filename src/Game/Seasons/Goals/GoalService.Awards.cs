/*
 * Grants the reward of a goal or a crate straight to the player's data, with no dialog and no loot
 * explosion. A goal whose reward is a crate is handed on to the crate method, which draws the
 * contents, grants them and then reports the opening.
 */
namespace Gildenrow;

/// <summary>Rewards that are granted without any presentation.</summary>
public sealed partial class GoalService
{
    public void GiveAwardsForGoal(GoalTargetData? goalTargetData, string source, string subsource)
    {
        if (goalTargetData == null)
            return;
        // A null amount makes the cards and currency branches below give nothing.
        var amount = goalTargetData.rewardAmount?.Evaluate();
        // The first match wins. A character that can't be unlocked still ends the chain, so
        // nothing is given in its place.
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
            UserDataService.instance.AddCurrency(goalTargetData.rewardCurrency, money, new(source, subsource));
    }

    public void GiveAwardsForCrate(CrateData? crate, string source, string subsource)
    {
        if (crate == null)
            return;
        var rewards = CrateOpener.Draw(crate);
        CrateOpener.Grant(rewards, source, subsource);
        // Summed for the event alone; the grant above has covered these items already.
        var cash = rewards.OfType<IdleCurrencyCrateItemData>().Sum(reward => reward.generatedQuantity);
        Vantry.Instance.SendEvent(new TrunkOpenedEvent(source, subsource, crate.crateType.ToString(), crate.name, cash, rewards));
    }
}
