/*
 * Lets the offer judge whether the user can pay; performing passes on only the crate, whose offer
 * SimulatedStore looks up again.
 */
namespace Gildenrow;

public sealed class StorePurchaseTrunkAction(SeasonCrateData seasonCrate)
    : BaseInputAction(Category.StoreAction, ConditionType.DazeCoinCost, ConditionBehavior.Dynamic)
{
    public override void Perform() => SimulatedStore.PurchaseTrunk(seasonCrate.crateData!);

    protected override bool IsPossible() => seasonCrate.CanAfford(user);
}
