/*
 * Reuses a fixed pool of slots to show the introduced offers side by side. Slots rest in the
 * hidden stack and move to the displaying list while they hold a promo; PutAway brings them back.
 * ShowSlots first puts away slots whose promo is no longer wanted, then fills the gaps, then moves
 * the displayed slots to the places given by their index. MakePool has to run before it, or there
 * is nothing to take from the stack.
 */
using System.Numerics;

namespace Gildenrow;

// The pool of slots and their places: the earliest offer stands leftmost.
public sealed partial class PromoAttract
{
    readonly Stack<PromoSlot> _hiddenPromoSlots = [];
    readonly List<PromoSlot> _displayingPromoSlots = [];
    PromoSlotSettings? _remoteConfigSettings;

    static CoreConfigurationData core => DataManager.instance.coreConfigurationData;

    /// <summary>
    /// Remote settings count only while enabled; otherwise this is null and the three values below
    /// fall back to the core configuration.
    /// </summary>
    PromoSlotSettings? remote => _remoteConfigSettings is { isEnabled: true } ? _remoteConfigSettings : null;
    int slotCount => remote?.PromoSlotCount ?? core.PromoSlotCount;
    float slotSpace => remote?.PromoSlotSpace ?? core.PromoSlotSpace;
    float moveDuration => remote?.PromoSlotMoveAnimationDuration ?? core.PromoSlotMoveAnimationDuration;

    IEnumerator MakePool()
    {
        // Makes one slot more than are shown, one per frame: a count of 3 gives four slots over
        // four frames.
        for (var missing = slotCount + 1; missing > 0; missing--)
        {
            PutAway(Stage.Create<PromoSlot>(core.artConfigurationData.seasonPromoSlotTemplate.asset!, sceneObject));
            yield return null;
        }
    }

    PromoSlot? FindSlot(Promo? promo) => _displayingPromoSlots.Find(slot => slot.CurrentPromo!.Equals(promo));

    // Makes the slots match the newest offers that have been introduced.
    void ShowSlots(bool instantMotion, Promo? attracting = null)
    {
        // The newest are those added last, and only then are they sorted by date. With room for 3
        // and A to E introduced in that order, C, D and E remain. Off the map the list is empty,
        // so the loop below puts the displayed slots away.
        var wanted = !PromoTiming.isOnMap ? []
            : _activatedPromos.Where(promo => promo.HadTriggered).TakeLast(slotCount).OrderBy(promo => promo.activatedDate).ToList();
        // FindAll makes a list of its own, which matters because PutAway removes from the
        // displaying list during the loop.
        foreach (var slot in _displayingPromoSlots.FindAll(slot => !wanted.Contains(slot.CurrentPromo!)))
            PutAway(slot);
        foreach (var promo in wanted.Where(promo => FindSlot(promo) == null))
        {
            if (!_hiddenPromoSlots.TryPop(out var slot))
                break;
            // The slot for the first place starts one slot higher and slides down.
            var place = wanted.IndexOf(promo);
            slot.placement.position = PositionOf(slot, place) + new Vector2(0, place == 0 && wanted.Count > 1 ? slot.placement.size.Y : 0);
            slot.Show(promo, core.artConfigurationData.seasonPromoSlotSprite.asset, RemovePromo, promo.Equals(attracting));
            _displayingPromoSlots.Insert(Math.Min(place, _displayingPromoSlots.Count), slot);
        }
        foreach (var (place, slot) in _displayingPromoSlots.Index())
            MoveSlot(slot, PositionOf(slot, place), instantMotion || slotCount == 1);
    }

    /// <summary>
    /// With slots 100 wide and a space of 10, places 0, 1 and 2 lie at 0, 110 and 220.
    /// </summary>
    Vector2 PositionOf(PromoSlot slot, int place) => new(place * (slot.placement.size.X + slotSpace), 0);

    void MoveSlot(PromoSlot slot, Vector2 position, bool instant)
    {
        // A move still running would otherwise carry the slot away from its new position.
        Tween.Stop(slot.placement);
        if (instant)
            slot.placement.position = position;
        else
            Tween.Move(slot.placement, position, moveDuration);
    }

    void PutAway(PromoSlot slot)
    {
        Tween.Stop(slot.placement);
        _displayingPromoSlots.Remove(slot);
        slot.Hide();
        _hiddenPromoSlots.Push(slot);
    }
}
