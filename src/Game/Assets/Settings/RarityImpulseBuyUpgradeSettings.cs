/*
 * Groups the on-the-spot purchase flags by rarity, one object for each of four rarities. Each
 * starts with both flags false, so nothing is permitted until data is filled in, and the getters
 * don't return null.
 */
namespace Gildenrow;

public class RarityImpulseBuyUpgradeSettings
{
    ImpulseBuyUpgradeSettings _commonImpulseBuyUpgradeSettings = new();
    ImpulseBuyUpgradeSettings _rareImpulseBuyUpgradeSettings = new();
    ImpulseBuyUpgradeSettings _epicImpulseBuyUpgradeSettings = new();
    ImpulseBuyUpgradeSettings _legendaryImpulseBuyUpgradeSettings = new();

    public ImpulseBuyUpgradeSettings commonImpulseBuyUpgradeSettings => _commonImpulseBuyUpgradeSettings;
    public ImpulseBuyUpgradeSettings rareImpulseBuyUpgradeSettings => _rareImpulseBuyUpgradeSettings;
    public ImpulseBuyUpgradeSettings epicImpulseBuyUpgradeSettings => _epicImpulseBuyUpgradeSettings;
    public ImpulseBuyUpgradeSettings legendaryImpulseBuyUpgradeSettings => _legendaryImpulseBuyUpgradeSettings;
}
