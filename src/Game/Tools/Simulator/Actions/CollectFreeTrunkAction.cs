/*
 * Opens the season's timer crates and restarts their shared timer, once the wait has run out.
 */
namespace Gildenrow;

public sealed class CollectFreeTrunkAction()
    : BaseInputAction(Category.Collection, ConditionType.ExternalConstraint, ConditionBehavior.Fixed)
{
    public override void Perform()
    {
        foreach (var crate in season!.seasonCrates.Select(static offer => offer.crateData))
            if (crate is { crateType: CrateType.Timer })
                SimulatedCrate.SimulateCrateOpened(crate, $"free trunk: {crate.displayName} timer");
        user.ResetFreeTrunkCrateTimer();
    }

    /// <summary>
    /// Without timed crates the last answer stands, which is false until a check has succeeded.
    /// </summary>
    protected override bool IsPossible() =>
        season?.HasTimedCrates() == true ? UserDataService.instance.timeUntilFreeCrate <= TimeSpan.Zero : available;
}
