/*
 * Shows one costume with its bonuses at this level and the next, and lets the player upgrade it.
 * Setup looks up the owned costume, subscribes to its upgrades and draws the fixed parts, then
 * Refresh draws what depends on the level. Each upgrade calls Refresh again and plays the burst,
 * until OnDestroyed unsubscribes. The costume may be missing and its wearer locked, and the two
 * are handled separately.
 */
namespace Gildenrow;

/// <summary>A costume with what it does now and at its next level.</summary>
public sealed class UpgradeCostumeDialog : MainButtonDialog
{
    Box _background = null!;
    Text _nameText = null!, _noBonusesText = null!, _characterLockedDescription = null!;
    UpgradableCardDisplay _card = null!;
    CostumeLazyLoader _costumeImage = null!;
    SceneObject _bonusesContainer = null!;
    Template _bonusTemplate = null!;
    UpgradeButton _upgradeButton = null!;
    ParticleBurst _particleBurst = null!;

    Costume? _costume;
    CostumeData? _costumeData;
    /// <summary>
    /// Read once in Setup; it isn't checked again while the dialog is open.
    /// </summary>
    bool _isAbstractCharacterUnlocked;

    public UpgradeButton upgradeButton => _upgradeButton;
    protected override Button mainButton => _upgradeButton.button;

    public void Setup(CostumeData costumeData, AbstractCharacterData abstractCharacterData)
    {
        (_costumeData, _isAbstractCharacterUnlocked) = (costumeData, abstractCharacterData.IsUnlocked());
        // Null if the player doesn't own the costume; the dialog then still shows its bonuses but
        // has nothing to subscribe to.
        _costume = UserData.current!.GetUpgradeableFromData<Costume>(UpgradeableType.Costume, costumeData);
        _costume?.onUpgraded += HandleCostumeUpgraded;
        RarityStyle.ShowPanel(_background, costumeData, costumeData.rarity);
        _nameText.text = costumeData.GetDisplayName();
        _card.showNewBadge = _card.showAffordableBadge = false;
        _card.Setup(costumeData, CardProgressDisplayMode.PROGRESS_BAR);
        _costumeImage.Setup(DataManager.instance.GetSkin(costumeData).display, CostumeDisplay.CostumePart.Large);
        if (_costume != null)
            BadgeNotificationService.current?.ResetNewCostumeFlag(_costume);
        Refresh();
    }

    void HandleCostumeUpgraded(IUpgradeable upgraded)
    {
        Refresh();
        _particleBurst.Play();
    }

    void Refresh()
    {
        var texts = UILocalizationSettings.main;
        // A costume without bonuses shows only the no-bonus text; the hint about the locked wearer
        // needs bonuses that it could hold back.
        var hasBonuses = _costumeData!.HasBonuses();
        _noBonusesText.sceneObject.SetActive(!hasBonuses);
        _noBonusesText.text = texts.noCostumeBonusDescription;
        _characterLockedDescription.sceneObject.SetActive(hasBonuses && !_isAbstractCharacterUnlocked);
        _characterLockedDescription.text = texts.characterLockedCostumeDescription;

        // An unowned costume is shown as if at level 1, with level 2 as its next; an owned one at
        // level 3 compares 3 and 4.
        var level = _costume?.level ?? 1;
        PerkItem.Fill(_bonusesContainer, _bonusTemplate,
            PerkGain.Of(_costumeData, level, level + 1), _costume?.IsUpgradedWhenShowUp == true);
        // Cleared only after Fill has read it, so the rows are highlighted once and not again at
        // the next Refresh, unless the flag has been set anew.
        _costume?.IsUpgradedWhenShowUp = false;
        // A locked wearer blocks the upgrade even if the costume itself is owned.
        _upgradeButton.Setup(_costume, forceUnavailable: !_isAbstractCharacterUnlocked);
    }

    /// <summary>
    /// The costume belongs to the user's data, so a handler left on it would call into a destroyed
    /// dialog.
    /// </summary>
    protected override void OnDestroyed() => _costume?.onUpgraded -= HandleCostumeUpgraded;
}
