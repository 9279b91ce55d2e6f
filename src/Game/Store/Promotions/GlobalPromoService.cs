namespace Gildenrow;

/// <summary>The campaign's offer for the street that is played: one at most.</summary>
public sealed class GlobalPromoService : PromoService
{
    protected override PromoController controller => GlobalPromoController.instance;

    public bool IsGlobalPromoActive() => GetActivePromo() is GlobalPromo;

    // A campaign of the wrong date must not open.
    protected override void SubscribeToEvents()
    {
        base.SubscribeToEvents();
        subscriptions.Add(TimerService.instance, it => it.onWaitsMoved += StartAfresh, it => it.onWaitsMoved -= StartAfresh);
    }

    protected override void FetchData(Action<JsonData> onReply, Action onError) =>
        BackendServiceCallManager.instance.GetGlobalPromo(reply => onReply(reply), _ => onError());

    protected override List<Promo> ReadAvailable(JsonData reply) =>
        PromoGenerator.GenerateGlobalPromo(reply, UserDataService.instance.contentMode) is { } promo && promo.IsActive() ? [promo] : [];
}
