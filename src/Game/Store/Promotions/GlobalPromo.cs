namespace Gildenrow;

/// <summary>The offer of a campaign, which ends for everybody at the same time.</summary>
public sealed class GlobalPromo(GlobalPromoResponse globalResponse, PromoStatusRepository repository) : Promo(globalResponse, repository)
{
    public override PromoController controller => GlobalPromoController.instance;

    /// <summary>Its campaign was opened by a clock that ran ahead.</summary>
    public bool isToCome => globalResponse.startDate > utcNow;

    public override TimeSpan GetTimeRemaining() => globalResponse.endDate > utcNow ? globalResponse.endDate - utcNow : TimeSpan.Zero;
    public override bool IsExpired() => !IsNewOrDefault() && utcNow > globalResponse.endDate;
    public override ICrate GetCrate() => new PromoCrate("Global Promo Crate", ItemRarity.Common, response);

    public override bool HasBeenPurchasedBeforeInCurrentContentMode() =>
        progress.globalPromoStatus.GetPromoRepoState(GetReferenceName()) == PromoRepoState.PURCHASED;
}
