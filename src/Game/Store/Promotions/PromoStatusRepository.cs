/*
 * Keeps one saved status per reference name. The list property is the saved form, and _byName is
 * an index to the same objects, rebuilt by AfterLoad, so additions and clearing have to touch
 * both. New entries come from UpdatePromoStatus; for an unknown name the getters answer with
 * defaults, while SetTriggered and BeginLastChance do nothing.
 */
namespace Gildenrow;

/// <summary>How far each offer has come, by its reference name.</summary>
public sealed class PromoStatusRepository : GSObject
{
    const string Promos = "_promoList";

    readonly Dictionary<string, PromoStatus> _byName = [];

    public override void AfterLoad()
    {
        // Names from an earlier load would otherwise stay in the index without being in the list.
        // Should a name occur twice in the list, the later status is the one found.
        _byName.Clear();
        foreach (var status in GetEnumerableForListProperty<PromoStatus>(Promos))
            _byName[status.referenceName] = status;
    }

    public override void Clean()
    {
        ClearListProperty(Promos);
        _byName.Clear();
    }

    public PromoStatus UpdatePromoStatus(Promo promo, PromoRepoState state) => UpdatePromoStatus(promo.GetReferenceName(), state);

    public PromoStatus UpdatePromoStatus(string referenceName, PromoRepoState state)
    {
        // The new status goes into the index and the saved list in one step; in the index alone it
        // would be lost with the next load.
        if (!_byName.TryGetValue(referenceName, out var status))
            AddItemToListProperty(_byName[referenceName] = status = new() { referenceName = referenceName }, Promos);
        status.state = state;
        return status;
    }

    public PromoRepoState GetPromoRepoState(string referenceName) => Find(referenceName)?.state ?? PromoRepoState.DEFAULT;
    public DateTime GetActivatedDate(string referenceName) => Find(referenceName)?.dateActivated ?? DateTime.MinValue;
    public DateTime GetGeneratedDate(string referenceName) => Find(referenceName)?.dateGenerated ?? DateTime.MinValue;
    public bool GetPromoRepoTriggered(string referenceName) => Find(referenceName)?.triggered ?? false;

    public void SetActivatedDate(Promo promo, DateTime time)
    {
        // Setting the date also sets the state to ACTIVATED and creates a missing entry, so no
        // activation date is written without its state.
        var status = UpdatePromoStatus(promo, PromoRepoState.ACTIVATED);
        (status.dateActivated, status.isLastChance) = (time, false);
    }

    public void SetGeneratedDate(Promo promo, DateTime time) => UpdatePromoStatus(promo, PromoRepoState.NEW).dateGenerated = time;
    public void SetTriggered(string referenceName, bool triggered) => Find(referenceName)?.triggered = triggered;

    public bool IsLastChance(string referenceName) => Find(referenceName)?.isLastChance ?? false;
    public void BeginLastChance(string referenceName) => Find(referenceName)?.isLastChance = true;

    public void SimulateTime(TimeSpan span)
    {
        // Moves activations into the past, as if the span had gone by: 12:00 less two hours
        // becomes 10:00, and an offer of three hours has one left. Offers never activated are
        // skipped, since taking time from MinValue would throw.
        foreach (var status in _byName.Values.Where(status => status.dateActivated != DateTime.MinValue))
            status.dateActivated -= span;
    }

    PromoStatus? Find(string referenceName) => _byName.GetValueOrDefault(referenceName);

    public sealed class PromoStatus : GSObject
    {
        public string referenceName { get => GetProperty("", "referenceName"); set => SetProperty(value, "referenceName"); }
        public DateTime dateGenerated
        {
            get => GetProperty(DateTime.MinValue, "dateGenerated");
            set => SetProperty(value, "dateGenerated");
        }
        public DateTime dateActivated
        {
            get => GetProperty(DateTime.MinValue, "dateActivated");
            set => SetProperty(value, "dateActivated");
        }
        /// <summary>
        /// Saved as a number; a status without one reads 0, which is DEFAULT.
        /// </summary>
        public PromoRepoState state { get => (PromoRepoState)GetProperty(0, "state"); set => SetProperty((int)value, "state"); }
        public bool triggered { get => GetProperty(false, "triggered"); set => SetProperty(value, "triggered"); }
        public bool isLastChance { get => GetProperty(false, "isLastChance"); set => SetProperty(value, "isLastChance"); }
    }
}
