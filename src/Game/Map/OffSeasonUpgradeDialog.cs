/*
 * Plays a short upgrade presentation for a business or a character and ignores taps and the close
 * button until it is over. The character version of Setup looks up the character's business, adds
 * the head to the pictures and hands over to the business version, which builds a house through
 * BusinessDisplay and starts Present. Present waits, runs ShowCharacterGains or ShowRenovation,
 * waits again, reports completion and unlocks closing. The _character field decides between those
 * two routines, so it must be set before the shared Setup runs.
 */
namespace Gildenrow;

/// <summary>Shows the upgrade of a business that has no place on this season's street.</summary>
public sealed class OffSeasonUpgradeDialog : DialogBase
{
    SceneObject _businessContainer = null!, _continueButton = null!;
    Image _businessIcon = null!;
    SceneObject? _characterIconContainer;
    Image? _characterIcon, _characterImage;
    Text _businessDialog = null!;
    Animator? _businessSparkles;
    UpgradeFloatingText _upgradeFloatingText = null!;
    float _delayBeforeDisplay = 0.6f, _delayBeforeClose = 1;

    BusinessUpgradePanelItem? _businessUpgradePanelItem;
    Character? _character;
    bool _tapsActive;

    public event Action? animationCompleteCallback;

    public void Setup(
        Business business, BusinessUpgradePanelItem? businessUpgradePanelItem, bool isCharacterUpgrade, Action? animationCompleteCallback)
    {
        _businessUpgradePanelItem = businessUpgradePanelItem;
        this.animationCompleteCallback += animationCompleteCallback;
        var data = business.businessData!;
        var skin = DataManager.instance.GetSkin(data) ?? data;
        _businessIcon.sprite = skin.smallIconSprite;
        _businessDialog.text = skin.businessOffSeasonUpgradeDialog.GetLocalized();
        _continueButton.SetActive(false);
        _characterIconContainer?.SetActive(isCharacterUpgrade);
        _characterImage?.sceneObject.SetActive(isCharacterUpgrade);

        var level = business.GetUpgradeLevel();
        var house = BusinessDisplay.GetBusinessDisplay(skin, BusinessDisplay.Context.OffscreenUpgradeDialog);
        house.sceneObject.SetParent(_businessContainer);
        // These settings can come before SetLevel because BusinessDisplay remembers them and
        // applies them to the house that it builds there.
        house.SetSignOrientation(BusinessOrientation.Left);
        house.SetAnimationsEnabled(false);
        house.HideFootprintImages();
        // A renovation starts one level back so that AnimateToLevel has a change to show: at
        // upgrade level 3 the house stands at 2 here and turns into 3 during the flash. A
        // character's upgrade doesn't alter the house, which gets its current level at once.
        house.SetLevel(isCharacterUpgrade ? level : level - 1);
        StartRoutine(Present(_character != null ? ShowCharacterGains(_character) : ShowRenovation(business, house)));
    }

    /// <summary>The character appears as they look every day, whatever they wear now.</summary>
    public void Setup(Character character, Action? animationCompleteCallback)
    {
        _character = character;
        var person = character.characterData!;
        // Without a matching business there is no house to present, so the dialog closes before
        // the routine starts.
        if (UserData.current!.GetUpgradeableFromData(UpgradeableType.Business, person.upgradeBusinessData) is not Business business)
        {
            Close();
            return;
        }
        var head = CostumeDisplay.Of(person)?.headTemplate;
        // OfType drops the pictures that are null, so a layout may have one, both or neither.
        foreach (var place in new[] { _characterImage, _characterIcon }.OfType<Image>())
            CostumeDisplay.AddAndScaleTemplateToTransform(head, place.sceneObject);
        Setup(business, null, true, animationCompleteCallback);
    }

    IEnumerator Present(IEnumerator gains)
    {
        yield return new WaitSeconds(_delayBeforeDisplay);
        UISounds.Play(sounds => sounds.sparkleEffect);
        yield return gains;
        yield return new WaitSeconds(_delayBeforeClose);
        // Listeners hear of the end while the dialog is still open; closing it takes a tap or the
        // close button afterwards.
        animationCompleteCallback?.Invoke();
        _continueButton.SetActive(true);
        _tapsActive = true;
    }

    IEnumerator ShowRenovation(Business business, BusinessDisplay house)
    {
        // Started but not awaited, so the flash runs alongside the floating texts instead of
        // delaying them.
        StartRoutine(house.AnimateToLevel(business.GetUpgradeLevel(),
            DataManager.instance.coreConfigurationData.artConfigurationData.businessDisplayConfiguration));
        yield return ShowGains(business.GetUpgradePerkTypes(), (type, done) => _upgradeFloatingText.Run(business, type, done));
        // The row is checked after the texts because it may have been destroyed while they ran.
        if (_businessUpgradePanelItem is { isAlive: true } row)
            yield return row.UpdateBusinessImageInScreen();
    }

    IEnumerator ShowCharacterGains(Character character)
    {
        _businessSparkles?.SetTrigger("Sparkle");
        yield return ShowGains(character.GetUpgradePerkTypes(), (type, done) => _upgradeFloatingText.Run(character, type, done));
    }

    // One after the other, so that each can be read.
    static IEnumerator ShowGains(List<UpgradePerkType> gains, Func<UpgradePerkType, Action, bool> show)
    {
        foreach (var gain in gains)
            yield return Until.Called(done =>
            {
                // A false result means that no text will call done, so it is called here;
                // otherwise the wait for this gain would not end and the dialog would stay locked.
                if (!show(gain, done))
                    done();
            });
    }

    public void HandleTap()
    {
        if (_tapsActive)
            Close();
    }

    public override void HandleCloseButtonPress() => HandleTap();
}
