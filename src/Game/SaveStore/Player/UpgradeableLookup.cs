/*
 * Keeps two indexes of the same things, by data asset and by legacy card type, which Add and
 * Remove change together. Things without a data asset are silently left out of both.
 */
namespace Gildenrow;

/// <summary>Finds one kind of owned things by definition or by the definition's old card type.</summary>
public sealed class UpgradeableLookup
{
    /// <summary>
    /// Keys match by reference, so two definitions with equal contents remain two entries.
    /// </summary>
    readonly Dictionary<IProgressData, IUpgradeable> _lookupByData = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<string, IUpgradeable> _lookupByCardType = [];

    public IEnumerable<IUpgradeable> Values => _lookupByData.Values;

    public void Add(IUpgradeable upgradeable)
    {
        if (upgradeable.GetDataAsset() is not { } data)
            return;

        // A later thing with the same key replaces the earlier one.
        _lookupByData[data] = upgradeable;
        _lookupByCardType[data.GetLegacyCardType()] = upgradeable;
    }

    public void Remove(IUpgradeable upgradeable)
    {
        if (upgradeable.GetDataAsset() is not { } data)
            return;

        _lookupByData.Remove(data);
        _lookupByCardType.Remove(data.GetLegacyCardType());
    }

    public IUpgradeable? Get(IProgressData? key) => key == null ? null : _lookupByData.GetValueOrDefault(key);

    public IUpgradeable? Get(string? key) => key == null ? null : _lookupByCardType.GetValueOrDefault(key);
}
