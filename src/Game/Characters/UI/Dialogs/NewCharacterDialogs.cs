/*
 * Holds the reveals for new characters and repeaters, which share a base class, and a separate
 * dialog for new costumes. The base Setup fills the common parts and finishes with Begin, so both
 * overrides set their own fields before they call it. NewCostumeDialog doesn't take part in that
 * chain: its Show fills everything itself, delays the back button and plays the burst. Perk rows
 * come from PerkItem.Fill in each case.
 */
namespace Gildenrow;

/// <summary>Presents somebody whom the player has just won over.</summary>
public abstract class NewAbstractCharacterDialog : RevealDialog
{
    Text _characterName = null!, _rarityText = null!;
    Box _background = null!, _rarityBacking = null!;
    SceneObject _characterContainer = null!, _perksContainer = null!;
    Template _perkTemplate = null!;

    public virtual void Setup(AbstractCharacter abstractCharacter, Action? onAnimationComplete)
    {
        var data = abstractCharacter.abstractCharacterData!;
        var card = new CardModel(data, UserDataService.instance.contentMode);
        _characterName.text = card.name;
        _rarityText.text = card.rarityName;
        RarityStyle.ShowTag(_rarityBacking, card.rarity);
        RarityStyle.ShowPanel(_background, data, card.rarity);
        // Without a default costume the display is null, and so is the template handed to the
        // container.
        var display = data.defaultCostume is { } everyday ? DataManager.instance.GetSkin(everyday).display : null;
        CostumeDisplay.AddAndScaleTemplateToTransform(display?.newCharacterTemplate, _characterContainer);
        // The list is drawn and then counted for the scale: three gains give 2/3, while two or
        // fewer stay at full size.
        var gains = PerkGain.Of(data, isNextShown: false).ToList();
        PerkItem.Fill(_perksContainer, _perkTemplate, gains);
        // More than two move closer together.
        _perksContainer.placement.scale = new(Math.Min(1, 2f / Math.Max(1, gains.Count)));
        // Stays last, since what a subclass or this method set afterwards would come after the
        // reveal had begun.
        Begin(onAnimationComplete);
    }
}

/// <summary>Somebody new, with the businesses that they help.</summary>
public sealed class NewCharacterDialog : NewAbstractCharacterDialog
{
    Image _businessIcon = null!;

    public override void Setup(AbstractCharacter abstractCharacter, Action? onAnimationComplete)
    {
        // Depends on the content mode, so the same character can have another icon at an event.
        _businessIcon.sprite = DataManager.instance.coreConfigurationData.artConfigurationData
            .GetCharacterInfluenceIcon(abstractCharacter.abstractCharacterData, UserDataService.instance.contentMode);
        base.Setup(abstractCharacter, onAnimationComplete);
    }
}

/// <summary>A new repeater, with what it brings.</summary>
public sealed class NewRepeaterCharacterDialog : NewAbstractCharacterDialog
{
    Text _repeaterTitleName = null!, _repeaterTypeName = null!;
    SceneObject _subscriptionBackground = null!;

    public override void Setup(AbstractCharacter abstractCharacter, Action? onAnimationComplete)
    {
        // The cast throws for anything but a repeater, so the caller must choose the dialog by the
        // type of the data.
        var data = (RepeaterData)abstractCharacter.abstractCharacterData!;
        var texts = UILocalizationSettings.main;
        _repeaterTitleName.text = texts.newRepeatersTitleFormat.FormatLocalized(texts.itemRepeater);
        _repeaterTypeName.text = RepeaterUtilities.GetRepeaterTypeName(data, UserDataService.instance.contentMode);
        _subscriptionBackground.SetActive(data.isSubscriptionProduct);
        base.Setup(abstractCharacter, onAnimationComplete);
    }
}

/// <summary>A new costume with what it does.</summary>
public sealed class NewCostumeDialog : DialogBase
{
    const float BackButtonDelay = 1;

    Box _background = null!;
    Text _titleText = null!;
    UpgradableCardDisplay _card = null!;
    CostumeLazyLoader _costumeImage = null!;
    SceneObject _bonusesContainer = null!;
    Template _bonusTemplate = null!;
    ParticleBurst _particleBurst = null!;

    public void Show(CostumeData costumeData)
    {
        var owned = UserData.current?.GetUpgradeableFromData<Costume>(UpgradeableType.Costume, costumeData);
        // A costume that isn't among the player's upgradeables counts as level 1, so its rows
        // compare levels 1 and 2.
        var level = owned?.level ?? 1;
        _background.style = RarityStyle.Picture(costumeData.rarity);
        _titleText.text = UILocalizationSettings.main.newCostumeDialogTitle;
        // Both badges are switched off before the card is set up.
        _card.showNewBadge = _card.showAffordableBadge = false;
        _card.Setup(costumeData);
        _costumeImage.Setup(DataManager.instance.GetSkin(costumeData).display, CostumeDisplay.CostumePart.Large);
        // The lookup may find no wearer; comparing with true turns that null into false, the same
        // as a locked wearer.
        var isWearerOwned = UserDataService.instance.GetAbstractCharacterDataFromCostumeData(costumeData)?.IsUnlocked() == true;
        _bonusesContainer.SetActive(isWearerOwned);
        // Fill runs even for a locked wearer, with an empty list, so that rows from an earlier
        // Show are removed.
        PerkItem.Fill(_bonusesContainer, _bonusTemplate, isWearerOwned ? PerkGain.Of(costumeData, level, level + 1) : []);
        // Holds for one second, by BackButtonDelay.
        AllowBackButtonDuringPlotPoints(BackButtonDelay);
        _particleBurst.Play();
    }
}
