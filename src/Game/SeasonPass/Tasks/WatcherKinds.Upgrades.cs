/*
 * Builds the kinds of watcher for tasks about upgrading or owning things. Each factory fixes one
 * type and returns a kind whose start action subscribes through OnUpgrade, polls through
 * WhenOwned, or does both. Counting kinds add one for an upgrade as it happens, while level and
 * ownership kinds look at the player's state again and set the result.
 */
using Watcher = Gildenrow.ChallengeGoalWatcher;

namespace Gildenrow;

// What is owned and upgraded: businesses, characters and costumes.
static partial class WatcherKinds
{
    const float SecondsBetweenLooks = 1;

    static WatcherKind UpgradesOfAny(UpgradeableType type) => new(w => OnUpgrade(w, type, _ => w.Add(1))) { followsContent = true };

    /// <summary>
    /// Upgrades of other items of the type are heard too, but add 0.
    /// </summary>
    static WatcherKind UpgradesOfOne(UpgradeableType type) =>
        new(w => OnUpgrade(w, type, item => w.Add(IsNamed(w, item) ? 1 : 0))) { followsContent = true, name = NameOf(type) };

    static WatcherKind ManyAtLevel(UpgradeableType type)
    {
        // Counts afresh instead of adding, so an item that goes from level 5 to 6 with w.level at
        // 5 still counts once.
        void Read(Watcher w) => w.Set(Owned(type).Count(item => item.GetUpgradeLevel() >= w.level));
        return new(w => OnUpgrade(w, type, _ => Read(w))) { read = Read, followsContent = true };
    }

    static WatcherKind OneAtLevel(UpgradeableType type)
    {
        // TargetQuantity is the level to reach here, not an amount: with 10, level 9 changes
        // nothing and level 10 sets progress to 1.
        void Read(Watcher w)
        {
            if (Owned(type).Exists(item => IsNamed(w, item) && item.GetUpgradeLevel() >= w.data.TargetQuantity))
                w.Set(1);
        }
        return new(w =>
        {
            OnUpgrade(w, type, _ => Read(w));
            // Catches an item that has the level by the time it is owned, for which no upgrade
            // might follow.
            w.Poll(WhenOwned(w, type, () => Read(w)));
        })
        { followsContent = true, isSingleSuccess = true, name = NameOf(type) };
    }

    static WatcherKind Owning(UpgradeableType type)
    {
        void Read(Watcher w)
        {
            if (FindData(type, w.data)?.IsUnlocked() == true)
                w.Set(1);
        }
        return new(w => w.Poll(WhenOwned(w, type, () => Read(w)))) { read = Read, countsAnywhere = true, name = NameOf(type) };
    }

    /// <summary>
    /// A null list becomes an empty one, so callers can count and loop without a check.
    /// </summary>
    static List<IUpgradeable> Owned(UpgradeableType type) => player.GetUpgradeables(type, item => item.GetUpgradeableType() == type) ?? [];
    static bool IsNamed(Watcher w, IUpgradeable item) => item.GetDataAsset()?.GetDataName() == w.data.DataId;
    static Func<ChallengeGoalDataSettings, string?> NameOf(UpgradeableType type) => data => FindData(type, data)?.GetDisplayName();

    static IProgressData? FindData(UpgradeableType type, ChallengeGoalDataSettings data) =>
        DataManager.instance.GetDataFromDataName(type, data.DataId);

    /// <summary>Hears each upgrade once, of what is owned now and of what comes later.</summary>
    static void OnUpgrade(Watcher w, UpgradeableType type, Action<IUpgradeable> handler)
    {
        // Without this set, an item both owned now and announced later would be subscribed twice,
        // and one upgrade would count as two.
        HashSet<IUpgradeable> watched = [];
        Owned(type).ForEach(Watch);
        if (type == UpgradeableType.Character)
            On(w, player, (it, h) => it.onCharacterAdded += h, (it, h) => it.onCharacterAdded -= h, (Character added) => Watch(added));
        else if (type == UpgradeableType.Costume)
            On(w, player, (it, h) => it.onCostumeAdded += h, (it, h) => it.onCostumeAdded -= h, (Costume added) => Watch(added));

        void Watch(IUpgradeable item)
        {
            if (watched.Add(item))
                On(w, item, (it, h) => it.onUpgraded += h, (it, h) => it.onUpgraded -= h, handler);
        }
    }

    /// <summary>
    /// Waits before its first look, so the action runs a second later at the earliest, even for
    /// something owned already. An unknown id ends the routine without running it.
    /// </summary>
    static IEnumerator WhenOwned(Watcher w, UpgradeableType type, Action then)
    {
        if (FindData(type, w.data) is not { } data)
            yield break;
        do
            yield return new WaitSeconds(SecondsBetweenLooks);
        while (!data.IsUnlocked());
        then();
    }
}
