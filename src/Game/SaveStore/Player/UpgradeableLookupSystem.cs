/*
 * Keeps one lookup per upgradeable type and picks it by the thing's own type. Add and Remove first
 * check whether the data asset is present, and log an error instead of changing the lookup when it
 * is already there or not found. Searches without a type go through the lookups in enum order and
 * return the first hit.
 */
namespace Gildenrow;

/// <summary>All owned things of one progression. Never saved.</summary>
public sealed class UpgradeableLookupSystem
{
    readonly List<UpgradeableLookup> _lookups = [.. Enum.GetValues<UpgradeableType>().Select(_ => new UpgradeableLookup())];

    public IEnumerable<IUpgradeable> Values => _lookups.SelectMany(lookup => lookup.Values);

    public void Add(IUpgradeable upgradeable)
    {
        var lookup = Of(upgradeable.GetUpgradeableType());
        if (lookup.Get(upgradeable.GetDataAsset()) != null)
            Log.Error($"Tried to add an existing key {upgradeable.GetDisplayName()} to the upgradeable lookup.");
        else
            lookup.Add(upgradeable);
    }

    public void Remove(IUpgradeable upgradeable)
    {
        var lookup = Of(upgradeable.GetUpgradeableType());
        if (lookup.Get(upgradeable.GetDataAsset()) == null)
            Log.Error($"#UpgradeableLookup# {upgradeable.GetDisplayName()} cannot be removed because dataAsset is null");
        else
            lookup.Remove(upgradeable);
    }

    public IUpgradeable? Get(UpgradeableType type, IProgressData? keyAsset) => Of(type).Get(keyAsset);
    public IUpgradeable? Get(UpgradeableType type, string? cardType) => Of(type).Get(cardType);
    /// <summary>
    /// The filter runs while the caller walks the result, so copy it to a list before adding things
    /// of this type.
    /// </summary>
    public IEnumerable<IUpgradeable> Get(UpgradeableType type, Func<IUpgradeable, bool> predicate) => Of(type).Values.Where(predicate);

    public IUpgradeable? Get(IProgressData? keyAsset) => FirstHit(lookup => lookup.Get(keyAsset));
    public IUpgradeable? Get(string? cardType) => FirstHit(lookup => lookup.Get(cardType));

    /// <summary>
    /// Relies on enum values that run from 1 without gaps: value 1 is at index 0 and value 3 at
    /// index 2, while 0 would throw.
    /// </summary>
    UpgradeableLookup Of(UpgradeableType type) => _lookups[(int)type - 1];

    IUpgradeable? FirstHit(Func<UpgradeableLookup, IUpgradeable?> find) => _lookups.Select(find).FirstOrDefault(hit => hit != null);
}
