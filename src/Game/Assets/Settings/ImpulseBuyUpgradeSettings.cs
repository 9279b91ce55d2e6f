namespace Gildenrow;

/// <summary>What of a missing upgrade cost may be bought on the spot.</summary>
public class ImpulseBuyUpgradeSettings
{
    bool _cards;
    bool _liquor;

    public ImpulseBuyUpgradeSettings()
    {
    }

    public ImpulseBuyUpgradeSettings(bool cards, bool liquor)
    {
        _cards = cards;
        _liquor = liquor;
    }

    public bool cards => _cards;
    public bool liquor => _liquor;
}
