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
            Debug.LogErrorFormat("Tried to add an existing key {0} to the upgradeable lookup.", upgradeable.GetDisplayName());
        else
            lookup.Add(upgradeable);
    }

    public void Remove(IUpgradeable upgradeable)
    {
        var lookup = Of(upgradeable.GetUpgradeableType());
        if (lookup.Get(upgradeable.GetDataAsset()) == null)
            Debug.LogErrorFormat("#UpgradeableLookup# {0} cannot be removed because dataAsset is null", upgradeable.GetDisplayName());
        else
            lookup.Remove(upgradeable);
    }

    public IUpgradeable? Get(UpgradeableType type, IProgressData? keyAsset) => Of(type).Get(keyAsset);
    public IUpgradeable? Get(UpgradeableType type, string? cardType) => Of(type).Get(cardType);
    public IEnumerable<IUpgradeable> Get(UpgradeableType type, Func<IUpgradeable, bool> predicate) => Of(type).Values.Where(predicate);

    public IUpgradeable? Get(IProgressData? keyAsset) => FirstHit(lookup => lookup.Get(keyAsset));
    public IUpgradeable? Get(string? cardType) => FirstHit(lookup => lookup.Get(cardType));

    UpgradeableLookup Of(UpgradeableType type) => _lookups[(int)type - 1];

    IUpgradeable? FirstHit(Func<UpgradeableLookup, IUpgradeable?> find) => _lookups.Select(find).FirstOrDefault(hit => hit != null);
}
