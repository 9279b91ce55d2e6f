/*
 * Throws loot sprites out of a point, flies them to a target on the HUD and reports when they have
 * burst and landed. Explode grants the loot if that is still to be done, then starts SpawnRoutine,
 * which creates the items and starts ExplosionRoutine to move them. The two run side by side on
 * the same item list: one removes what lands, the other watches the count and runs the callbacks.
 * RecycleItemsNow cuts this short, and each callback is cleared as it runs, so neither path
 * repeats it.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>One burst of flying loot. What flies belongs to the player already: landing only lets the HUD count it.</summary>
public sealed class LootExplosion
{
    /// <summary>
    /// Spreads the departures: the item at index 10 sets off 0.4 seconds after the first.
    /// </summary>
    const float SecondsApart = 0.04f;

    public readonly record struct SpawnParameters(Vector3 position, string layer)
    {
        public SpawnParameters(float x, float y, float z, string layer) : this(new Vector3(x, y, z), layer)
        {
        }
    }

    public readonly record struct VantryParameters(bool sendEvent, string source, string subSource);

    /// <summary>
    /// With isOffset the currency is granted already, and landing loot clears its offset. Without, the explosion grants it.
    /// </summary>
    public readonly record struct OffsetParameters(bool isOffset, int groupId);

    readonly List<LootItemDisplay> _spawnedItems = [];
    Action? _onExplosionCollected, _onAllItemsCollected;
    /// <summary>
    /// Items whose burst has not ended yet. The first callback waits for zero.
    /// </summary>
    int _bursting;

    /// <summary>The loot in the air, of all explosions.</summary>
    public static List<LootSprite> lootSprites { get; } = [];

    public static LootExplosion Explode(LootType? lootType, LootPayload amountOrData, SpawnParameters spawnParameters,
        VantryParameters vantryParameters, OffsetParameters offsetParameters,
        Action? onLootsSpawned = null, Action? onExplosionComplete = null, Action? onAllItemsCollected = null)
    {
        if (vantryParameters.sendEvent && lootType != null)
            LootEvents.Send(lootType, amountOrData, vantryParameters);
        var explosion = new LootExplosion { _onExplosionCollected = onExplosionComplete };
        var group = offsetParameters.groupId;
        // Loot that is not granted yet is given now, with the display held back until the last
        // item has landed.
        if (!offsetParameters.isOffset && lootType != null)
        {
            group = GiveAndHoldBack(lootType, amountOrData);
            explosion._onAllItemsCollected = () => UserDataService.instance.ClearCurrencyOffset(group);
        }
        // Added after the clearing above, so the caller's callback runs when the offset is already
        // gone.
        explosion._onAllItemsCollected += onAllItemsCollected;
        TaskManager.CreateTask(explosion.SpawnRoutine(lootType, amountOrData, spawnParameters, group, onLootsSpawned)).Start();
        return explosion;
    }

    static int GiveAndHoldBack(LootType lootType, LootPayload amountOrData)
    {
        var service = UserDataService.instance;
        lootType.Give(amountOrData, service.contentMode);
        // Only a currency can be held back. Other loot returns NO_GROUP_ID, and its landing then
        // leaves offsets alone.
        return lootType is CurrencyLootType money
            ? service.AddCurrencyOffset(money.currency, -amountOrData.amount) : CurrencyOffset.NO_GROUP_ID;
    }

    IEnumerator SpawnRoutine(LootType? lootType, LootPayload amountOrData, SpawnParameters spawn, int group, Action? onLootsSpawned)
    {
        // Without a HUD or a target on it nothing flies, and the callbacks run at once.
        if (lootType != null && LootHudManager.current is { } hud && lootType.GetLootTarget() is { } target)
        {
            var settings = DataManager.instance.lootConfigurationData;
            // The smaller number wins: a type that wants 30 sprites under a limit of 20 asks for
            // 20.
            foreach (var sprite in lootType.GetSprites(amountOrData,
                Math.Min(lootType.desiredSpriteCount, settings.maxSingleExplosionSprites)))
                Spawn(hud, sprite, spawn, group);
            // Gets the list itself and not a copy, because the waits below depend on its removals.
            TaskManager.CreateTask(ExplosionRoutine(lootType, _spawnedItems, target)).Start();
        }
        onLootsSpawned?.Invoke();
        while (_bursting > 0)
            yield return null;
        InvokeOnce(ref _onExplosionCollected);

        // Waits for the first landing, seen as a change of the count. Nothing spawned means a
        // total of zero and no wait.
        var total = _spawnedItems.Count;
        while (_spawnedItems.Count == total && total > 0)
            yield return null;
        // Plays once per explosion, at the first landing, and only if other items are still in the
        // air. A single item therefore lands without this sound.
        if (_spawnedItems.Count > 0 && lootType?.GetCollectedSound() is { } sound)
            AudioController.instance.PlayOneShot(sound, 1);
        while (_spawnedItems.Count > 0)
            yield return null;
        InvokeOnce(ref _onAllItemsCollected);
    }

    void Spawn(LootHudManager hud, LootSprite sprite, SpawnParameters spawn, int group)
    {
        lootSprites.Add(sprite);
        // Counted before the item is made, so that a burst which ends at once cannot bring the
        // count below zero.
        _bursting++;
        var from = new Vector2(spawn.position.X, spawn.position.Y);
        _spawnedItems.Add(LootItemDisplay.SpawnLootItem(hud, sprite.sprite, from, spawn.layer, () => _bursting--, () =>
        {
            // Each landing item takes its own share off the offset. Without a group that is left
            // to the final callback.
            if (group != CurrencyOffset.NO_GROUP_ID)
                sprite.lootType.RemoveOffset(sprite.amountOrData, group);
            lootSprites.Remove(sprite);
        }));
    }

    /// <summary>Flies the items to the target and lets go of each one that lands.</summary>
    public static IEnumerator ExplosionRoutine(LootType lootType, List<LootItemDisplay> items, ILootTarget target)
    {
        var settings = DataManager.instance.lootConfigurationData;
        target.OnCollectableItemSpawned();
        for (var time = 0f; time < settings.explosionDuration; time += FrameTime.delta)
        {
            foreach (var item in items)
                item.Burst();
            yield return null;
        }
        // Read once, after the burst, so the items do not follow a target that moves during the
        // flight.
        var destination = target.GetLootTargetWorldRect().center;
        for (var i = 0; i < items.Count; i++)
            items[i].SetOff(destination, i * SecondsApart);
        // The clock starts again here: the drain limit counts from the departure and leaves out
        // the burst.
        for (var time = 0f; items.Count > 0; time += FrameTime.delta)
        {
            // The index moves on only for an item that stays, because a removal puts the next item
            // in the same place.
            for (var i = 0; i < items.Count;)
            {
                var item = items[i];
                // Once the limit is reached FlyOn is no longer asked, and everything left lands in
                // this same pass.
                if (time < settings.maxSecondsToDrain && !item.FlyOn())
                {
                    i++;
                    continue;
                }
                // Taken off the list before it lands, so a callback that calls RecycleItemsNow
                // cannot land it again.
                items.RemoveAt(i);
                target.DidCollect();
                item.Land();
            }
            yield return null;
        }
    }

    /// <summary>Lands all flying loot at once and runs the callbacks.</summary>
    public void RecycleItemsNow()
    {
        // Works on a copy and empties the shared list first. ExplosionRoutine then finds nothing
        // to move, and no item lands twice.
        var inTheAir = _spawnedItems.ToArray();
        _spawnedItems.Clear();
        // Releases the wait in SpawnRoutine, which then finds both callbacks already used up.
        _bursting = 0;
        foreach (var item in inTheAir)
            item.Land();
        InvokeOnce(ref _onExplosionCollected);
        InvokeOnce(ref _onAllItemsCollected);
    }

    static void InvokeOnce(ref Action? callback)
    {
        // The field is emptied before the call, so a callback that leads back here does not run a
        // second time.
        var once = callback;
        callback = null;
        once?.Invoke();
    }

    /// <summary>
    /// Only forgets the entries. Items in the air fly on, and their later removal from the list
    /// simply finds nothing.
    /// </summary>
    public static void ClearLootSpriteReferencesOfType(LootType? lootType) => lootSprites.RemoveAll(sprite => sprite.lootType == lootType);
    public static void ClearAllLootSpriteReferences() => lootSprites.Clear();
}

/// <summary>
/// Reports loot as income. Cash has an event of its own, while cards and other currencies share one
/// event type and differ in the entry they add.
/// </summary>
static class LootEvents
{
    public static void Send(LootType lootType, LootPayload amountOrData, LootExplosion.VantryParameters from)
    {
        // DazeVodaz is not marked as event income, even while a limited event is playing.
        var isEvent = UserDataService.instance.contentMode == UserData.Content.TimeLimitedEvent && lootType != LootType.dazevodaz;
        if (lootType == LootType.cash)
        {
            Vantry.Instance.SendEvent(new ZRWCashInEvent(amountOrData.amount, from.source, from.subSource, "", "", 0, isEvent));
            return;
        }
        var income = new ZRWCurrencyEvent();
        // The cast drops any fraction of a card count. A payload without cards needs a
        // CurrencyLootType, or the cast in the other branch throws.
        if (amountOrData is LootCardData cards)
            income.AddCardsIn((int)cards.amount, from.source, from.subSource, cards.dataAsset, "", 0, isEvent);
        else
            income.AddCurrencyIn(((CurrencyLootType)lootType).currency, amountOrData.amount, from.source, from.subSource, "", "", "", 0, 0,
                "", isEvent);
        Vantry.Instance.SendEvent(income);
    }
}
