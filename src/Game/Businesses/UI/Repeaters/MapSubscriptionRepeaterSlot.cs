/*
 * Adds to the repeater slot the two looks of a subscription: covered with an offer, or owned with
 * its costume. Setup decides whether the place is shown at all, and UpdateCharacterDisplay picks
 * the look from whether the character is unlocked. It runs again when the character is added and
 * when the watched repeater is locked, and each time the pieces refresh their visibility
 * afterwards. The info button is answered here, because this RepeaterPlace names no dialog.
 */
namespace Gildenrow;

/// <summary>The slot of the subscription's repeater. Without the subscription it is shown covered and leads to the offer.</summary>
public sealed class MapSubscriptionRepeaterSlot : MapRepeaterCharacterSlot
{
    SceneObject _infoSign = null!, _ownedSign = null!;
    SceneObject? _costumeObject;
    Repeater? _watched;

    protected override RepeaterPlace place => RepeaterPlace.Subscription;

    public override void Setup(AbstractCharacterData? characterData, bool isAutomatedBusinessTraveler)
    {
        var isOffered = characterData != null && FeatureSettings.instance.GetFeature(FeatureSettings.Feature.SubscriptionEnabled)
            && UserData.current!.seasonIndex >= characterData.unlockSeasonIndex;
        sceneObject.SetActive(isOffered);
        if (isOffered)
            base.Setup(characterData, isAutomatedBusinessTraveler);
    }

    public override void UpdateCharacterDisplay()
    {
        // The repeater may have appeared since Setup, so the pieces look it up again before
        // anything is drawn.
        _pieces.Bind();
        Watch(_abstractCharacterData is RepeaterData subscribed ? RepeaterUtilities.GetRepeater(subscribed,
            UserDataService.instance.contentMode) : null);
        var isOwned = _abstractCharacterData is { } data && UserData.current!.IsUnlocked(data.GetAssociatedUpgradeableType(), data);
        _characterImage.enabled = !isOwned;
        _infoSign.SetActive(!isOwned);
        _ownedSign.SetActive(isOwned);
        // Clearing before adding leaves one handler, which fits the present state. Without it, a
        // press after a change of ownership would raise both requests.
        _pieces.InfoButton.onClick.Clear();
        _pieces.InfoButton.onClick.Add(isOwned ? DisplayInfoDialog : DisplaySubscriptionStoreBanner);
        if (!isOwned)
        {
            ClearDisplayedCostume();
            // Forgetting the costume lets the branch below create it again once the character is
            // owned. The pieces get null so that they drop the animator of the old costume.
            _costumeObject = null;
            _pieces.HandleCostumeAdded(null);
        }
        else if (!_costumeObject.Exists())
        {
            _costumeObject = DisplayCostume(_abstractCharacterData!.currentCostume?.smallTemplate);
        }
    }

    void Watch(Repeater? repeater)
    {
        // The old repeater is let go before the new one is taken, so calling this again with the
        // same one doesn't double the handler, and null only stops watching.
        if (_watched != null)
            _watched.OnLocked -= HandleRepeaterHasBeenLocked;
        _watched = repeater;
        if (_watched != null)
            _watched.OnLocked += HandleRepeaterHasBeenLocked;
    }

    protected override void HandleCharacterAdded(AbstractCharacter character)
    {
        UpdateCharacterDisplay();
        _pieces.UpdateVisibility();
    }

    void HandleRepeaterHasBeenLocked()
    {
        UpdateCharacterDisplay();
        _pieces.UpdateVisibility();
    }

    void DisplayInfoDialog() => Ask(SubscriptionDialogStructure.Info);
    void DisplaySubscriptionStoreBanner() => Ask(SubscriptionDialogStructure.Purchase);

    void Ask(SubscriptionDialogStructure structure)
    {
        if (_abstractCharacterData is RepeaterData data)
            SubscriptionEvents.onMapSubscriptionClicked?.Invoke(data, structure);
    }

    /// <summary>The subscription isn't offered any more.</summary>
    public void HideMapSlot()
    {
        Cleanup();
        sceneObject.SetActive(false);
    }

    public override void Cleanup()
    {
        Watch(null);
        base.Cleanup();
    }
}
