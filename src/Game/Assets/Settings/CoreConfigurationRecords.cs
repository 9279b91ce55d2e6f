/*
 * Small value holders that the main settings are built from. Their fields are private and the
 * getters only read, so after construction the outside can't change them.
 * RarityImpulseBuyUpgradeSettings groups four ImpulseBuyUpgradeSettings, one for each rarity.
 */
namespace Gildenrow;

/// <summary>When the button of a screen opens. Seasons count from 0.</summary>
public class HudButtonSettings
{
    /// <summary>
    /// With the defaults, the entry concerns the BusinessUpgrade screen, season 0 and 0 completed
    /// goals, which is no hurdle at all.
    /// </summary>
    ScreenID _screenId = ScreenID.BusinessUpgrade;
    int _unlockSeason;
    int _completedGoalsRequired;

    public ScreenID screenId => _screenId;
    public int unlockSeason => _unlockSeason;
    public int completedGoalsRequired => _completedGoalsRequired;
}

/// <summary>The name of one power of 1000.</summary>
public class Denomination
{
    LocalizableString _shortForm = new();
    LocalizableString _longForm = new();

    public LocalizableString shortForm => _shortForm;
    public LocalizableString longForm => _longForm;
}

/// <summary>What of a missing upgrade cost may be bought on the spot.</summary>
public class ImpulseBuyUpgradeSettings
{
    bool _cards;
    bool _liquor;

    /// <summary>
    /// Leaves both flags false, so an entry made this way permits neither cards nor liquor.
    /// </summary>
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

public class RarityImpulseBuyUpgradeSettings
{
    /// <summary>
    /// Each slot gets its own object, so the rarities never share flags and no getter returns null.
    /// </summary>
    ImpulseBuyUpgradeSettings _commonImpulseBuyUpgradeSettings = new();
    ImpulseBuyUpgradeSettings _rareImpulseBuyUpgradeSettings = new();
    ImpulseBuyUpgradeSettings _epicImpulseBuyUpgradeSettings = new();
    ImpulseBuyUpgradeSettings _legendaryImpulseBuyUpgradeSettings = new();

    public ImpulseBuyUpgradeSettings commonImpulseBuyUpgradeSettings => _commonImpulseBuyUpgradeSettings;
    public ImpulseBuyUpgradeSettings rareImpulseBuyUpgradeSettings => _rareImpulseBuyUpgradeSettings;
    public ImpulseBuyUpgradeSettings epicImpulseBuyUpgradeSettings => _epicImpulseBuyUpgradeSettings;
    public ImpulseBuyUpgradeSettings legendaryImpulseBuyUpgradeSettings => _legendaryImpulseBuyUpgradeSettings;
}
