namespace Gildenrow;

/// <summary>Announces each of the season's offers once, several at a time.</summary>
public sealed class SeasonPromoController : PromoController
{
    static SeasonPromoController? _instance;

    readonly List<Promo> _availablePromos = [];

    public static SeasonPromoController instance => _instance ??= new();

    /// <summary>The promos announced so far, for a listener that subscribes later.</summary>
    public IReadOnlyList<Promo> announced => _availablePromos;

    public override void Reset()
    {
        base.Reset();
        _instance = null;
    }

    protected override void OnContentChanged(UserData.Content newContent, UserData.Content oldContent)
    {
        _availablePromos.Clear();
        OnActivePromosUpdateEvent([]);
    }

    protected override void HandleDataSourceUpdated(List<Promo> promos)
    {
        _availablePromos.RemoveAll(promo => !HasPromo(promo.GetReferenceName()));
        // Promos that were running already are announced first; otherwise a new one would keep them waiting until the list changes
        // again.
        var running = promos.Where(promo => !promo.IsNewOrDefault()).Except(_availablePromos)
            .OrderBy(promo => promo.activatedDate).ToList();
        var fresh = promos.FindAll(promo => promo.IsNewOrDefault());
        _availablePromos.AddRange([.. running, .. fresh]);
        if (running.Count > 0 || promos.Count == 0)
            OnActivePromosUpdateEvent(running);
        ActivatePromos(fresh);
    }
}
