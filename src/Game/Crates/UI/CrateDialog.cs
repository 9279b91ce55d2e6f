/*
 * Shows already granted crate rewards one card at a time. Show checks its input, places the reveal
 * card and the trunk, and listens to the crowbar. Pulling the bar down runs OpenCrate, which leads
 * to ShowItem directly for a plain icon or through FinishCrateOpen for an animated trunk. After
 * that each tap goes through HandleButtonTapped, which ends the running entrance, moves to the
 * next card or closes. OnClosed then plays the queued reveals, reports and saves, so an early
 * close does the same work as a finished one.
 */
using System.Diagnostics.CodeAnalysis;

namespace Gildenrow;

/// <summary>Marks the dialogs that open a crate.</summary>
public interface ICrateDialog;

/// <summary>Lets the player open a crate and take out card after card. The rewards are granted already: this only shows them.</summary>
public partial class CrateDialog : DialogBase, ICrateDialog
{
    public const string SEASONALPACKID = ShardCrateItemData.BoughtPack;

    protected Image _trunkIcon = null!;
    protected CrowBar _crowbar = null!;
    protected SceneObject _remaining = null!, _container = null!, _cardObject = null!, _crateContinueButton = null!;
    protected Text _remainingText = null!;
    protected Button _tapArea = null!;
    protected Animator _helper = null!;
    Text? _nameText;
    SceneObject? _liquorBonusDisplay;
    // What moves a plain icon as an animated trunk moves itself.
    Animator? _parcel;

    protected CrateCardReveal? _crateCardReveal;
    protected Crate? _trunk;
    protected CrateItemDataBase[] _rewardItems = [];
    /// <summary>
    /// _index is the card on display and _itemsRemaining counts that card too, so while cards are
    /// shown the two add up to _rewardItems.Length.
    /// </summary>
    protected int _index, _itemsRemaining;
    protected bool _isCrateOpen, _isAnimationPlaying;
    protected CrateType _crateType = CrateType.None;
    protected CrateDialogVantryData _vantryData;
    /// <summary>
    /// Filled once in Show and emptied one by one after closing; each entry takes the callback that
    /// starts the next.
    /// </summary>
    protected Queue<Action<Action>> _reveals = [];
    CrateDisplayData? _crateDisplayData;
    Func<Sprite?>? _getClosedCrateIcon, _getOpenCrateIcon;
    float _helperTimer = 1;
    /// <summary>
    /// _readyForBackButton turns true with the first card. _isCrateOpen is no substitute, because
    /// it is already true while the lid is still opening.
    /// </summary>
    bool _isHelperShowing, _readyForBackButton;

    public void Show(double idleCurrencyReward, List<CrateItemDataBase> items, ICrate crate, string sourceForVantry,
        string subSourceForVantry, string itemNameForVantry)
    {
        // Set before the other overloads run, since they read it for the bonus display and the
        // log, and OnClosed reads it for the notification popup. Callers of the other overloads
        // leave it as it was, which is None by default.
        _crateType = crate.crateType;
        // The report gets the items without the cash card; the cash amount goes in beside them.
        Show(new CrateContent([.. items]), crate.crateDisplayData,
            new(sourceForVantry, subSourceForVantry, crate.crateType.ToString(), itemNameForVantry, idleCurrencyReward, items));
    }

    /// <summary>Puts an amount of cash on top.</summary>
    public void Show(double idleCurrencyReward, ICrateContent crateContent, CrateDisplayData? crateDisplayData,
        CrateDialogVantryData vantryData)
    {
        var cash = new IdleCurrencyCrateItemData();
        cash.SetRewardQuantityEquations(idleCurrencyReward, idleCurrencyReward);
        cash.GenerateRewardItemQuantity();
        // Cash comes first in the array, so it is the first card out of the trunk: two items plus
        // cash make three cards.
        Show(new CrateContent([cash, .. crateContent.contents]), crateDisplayData, vantryData);
    }

    public void Show(ICrateContent crateContent, CrateDisplayData? crateDisplayData, CrateDialogVantryData vantryData)
    {
        Require(crateContent, nameof(crateContent));
        Require(vantryData.rewards, nameof(vantryData.rewards));
        // The report data and the rewards are stored before the look is checked, so OnClosed
        // already has them if a missing look closes the dialog.
        _vantryData = vantryData;
        _rewardItems = crateContent.contents;
        Require(crateDisplayData, nameof(crateDisplayData));
        // Without this check ShowItem would index an empty array. A subclass that returns true
        // from canBeEmpty must therefore replace ShowItem.
        if (!HasCrateContents() && !canBeEmpty)
        {
            Log.Error($"Nothing to show of the {_crateType} trunk of {vantryData.sourceForVantry}");
            Close();
            return;
        }
        _crateDisplayData = crateDisplayData;
        _nameText?.text = crateDisplayData.displayName;
        _liquorBonusDisplay?.SetActive(_crateType == CrateType.Timer && FacebookFriendsConfigurationData.main.softCurrencyBonus > 0);
        _remaining.SetActive(false);
        _crateContinueButton.SetActive(false);
        _tapArea.sceneObject.SetActive(false);
        MakeCardReveal();
        MakeTrunk(crateDisplayData);
        // Show is to be called once per dialog: a second call would add these handlers again and
        // create a second reveal card.
        _crowbar.onGrabbed += OnPointerDown;
        _crowbar.onPulledDown += OpenCrate;
        ShowRemaining(_itemsRemaining = _rewardItems.Length);
        // GetReveals is lazy; the queue's constructor runs it here, so _rewardItems must be set by
        // now.
        _reveals = new(GetReveals());
        // Comes last because OnShow plays the initial state of the card that MakeCardReveal has
        // created.
        OnShow();
    }

    // Closed rather than left empty: whoever opened the dialog waits for its close.
    void Require([NotNull] object? argument, string name)
    {
        if (argument != null)
            return;
        Close();
        throw new ArgumentException($"{name} argument is null.");
    }

    void MakeCardReveal()
    {
        _crateCardReveal = Stage.Create<CrateCardReveal>(DataManager.instance.coreConfigurationData.crateCardRevealTemplate.asset!,
            _container);
        // The new card takes over the drawing order and position of _cardObject, which only marks
        // the spot.
        _crateCardReveal.sceneObject.siblingIndex = _cardObject.siblingIndex;
        _crateCardReveal.placement.position = _cardObject.placement.position;
        _crateCardReveal.OnAnimationComplete += HandleAnimationComplete;
    }

    // A crate that brings its own pictures, as a promo's does, is a plain icon instead of the animated template.
    void MakeTrunk(CrateDisplayData look)
    {
        _trunkIcon.sprite = look.GetCrateIcon(true);
        if (_getClosedCrateIcon != null || look.trunkTemplate is not { } template)
            return;
        var place = _trunkIcon.sceneObject;
        _trunk = Stage.Create<Crate>(template, place.parent);
        _trunk.sceneObject.siblingIndex = place.siblingIndex;
        _trunk.placement.position = place.placement.position;
        // FinishCrateOpen is the only way from an animated trunk to the first card, so Crate must
        // call it once the lid is open.
        _trunk.Setup(FinishCrateOpen);
        _trunk.ShowClosed(look);
        place.SetActive(false);
    }

    /// <summary>
    /// Has to be set before Show, because MakeTrunk looks there whether to leave out the animated
    /// template.
    /// </summary>
    public void SetClosedCrateIconDelegate(Func<Sprite?> getIcon) => _getClosedCrateIcon = getIcon;
    /// <summary>
    /// Read when a plain icon opens; an animated trunk returns from OpenCrate before it is asked.
    /// </summary>
    public void SetOpenCrateIconDelegate(Func<Sprite?> getIcon) => _getOpenCrateIcon = getIcon;

    public bool HasCrateContents() => _rewardItems.Length > 0;

    protected virtual bool canBeEmpty => false;

    protected virtual void OnShow()
    {
        UISounds.Play(sounds => sounds.trunkAppears);
        SetupInitialState();
    }

    protected void SetupInitialState() => _crateCardReveal!.PlayInit();

    protected virtual void OnPointerDown() => UISounds.Play(sounds => sounds.crowBarPull);

    /// <summary>The player may pull the crowbar.</summary>
    protected virtual bool canBeOpened => true;

    protected override void OnFrame()
    {
        // The wait of one second runs only while the crate may be opened. A held bar puts the hint
        // off until it is released, and since _isHelperShowing is not reset the hint appears once.
        if (canBeOpened)
            _helperTimer -= FrameTime.delta;
        if (!_isCrateOpen && !_isHelperShowing && _helperTimer < 0 && !_crowbar.isHeld)
        {
            _isHelperShowing = true;
            _helper.SetTrigger("Show");
        }
        base.OnFrame();
    }

    protected void OpenCrate()
    {
        _isCrateOpen = true;
        _nameText?.sceneObject.SetActive(false);
        if (_isHelperShowing)
            _helper.SetTrigger("Hide");
        _remaining.SetActive(true);
        _tapArea.sceneObject.SetActive(true);
        // Taps stay off until ShowItem turns them on, otherwise a tap during the lid's animation
        // would count the first card as seen.
        _tapArea.interactable = false;
        UISounds.Play(sounds => sounds.trunkPop);
        if (_trunk != null)
        {
            // The first card waits for the trunk's callback; going on from here would show it
            // twice.
            _trunk.Open();
            return;
        }
        _trunkIcon.sprite = _getOpenCrateIcon != null ? _getOpenCrateIcon() : _crateDisplayData!.GetCrateIcon(false);
        _parcel?.SetTrigger("Opening");
        ShowItem();
    }

    void FinishCrateOpen() => ShowItem();

    protected virtual void ShowItem()
    {
        // Shows how many cards are still behind this one: with three items the text reads 2, 1 and
        // then 0.
        ShowRemaining(_itemsRemaining - 1);
        _isAnimationPlaying = true;
        var item = _rewardItems[_index];
        // The card counts up to what the player has without the cards that are still in the trunk.
        _crateCardReveal!.Render(item, CrateData.GetRemainingDuplicateCount([.. _rewardItems.Skip(_index + 1)], item));
        _crateCardReveal.PlayReveal();
        if (item is CardCrateItemData or CurrencyCrateItemData)
            UISounds.Play(sounds => sounds.cardPresent);
        else
            UISounds.Play(sounds => sounds.fancyCardPresent);
        _tapArea.interactable = _readyForBackButton = true;
    }

    void ShowRemaining(int count) => _remainingText.text = $"{Math.Max(0, count)}";

    /// <summary>Ends the card's entrance, takes the next one or closes the trunk.</summary>
    public virtual void HandleButtonTapped()
    {
        if (!_isCrateOpen)
            return;
        if (_isAnimationPlaying)
        {
            SkipToEndOfAnimation();
            return;
        }
        _itemsRemaining--;
        if (_index >= _rewardItems.Length - 1)
        {
            CloseSequence();
            return;
        }
        _index++;
        _tapArea.interactable = false;
        // The card returns to its initial state before ShowItem renders the next item on it.
        SetupInitialState();
        ShowItem();
    }

    public void SkipToEndOfAnimation()
    {
        // HandleAnimationComplete is called directly as well, so the next tap moves on whether or
        // not PlayFinish raises the event.
        _crateCardReveal!.PlayFinish();
        HandleAnimationComplete();
    }

    public virtual void HandleAnimationComplete()
    {
        _isAnimationPlaying = false;
        // One remaining means the last card is on display. This method can run twice for one card,
        // by the event and by a skip, and the activeSelf check keeps the trunk from stepping back
        // twice.
        if (_itemsRemaining != 1 || _crateContinueButton.activeSelf)
            return;
        _crateContinueButton.SetActive(true);
        // The button needs the room of both.
        _remaining.SetActive(false);
        _liquorBonusDisplay?.SetActive(false);
        _trunk?.StepBack();
        _parcel?.SetTrigger("Back");
    }

    public override void HandleBackButtonPressed()
    {
        if (_readyForBackButton)
            HandleButtonTapped();
    }

    /// <summary>
    /// The last tap ends here, so a subclass can put something between the last card and the close.
    /// </summary>
    protected virtual void CloseSequence() => Close();

    public override void OnClosed(DialogBase dialog)
    {
        // A dialog closed for lack of contents has nothing to reveal, report or save.
        if (HasCrateContents())
            Conclude();
        base.OnClosed(dialog);
        if (_crateType == CrateType.Timer)
            PopupNotificationDialog();
    }

    // Also runs for a crate that was closed before all its cards were seen.
    protected virtual void Conclude()
    {
        // Only starts the chain of reveals; the report and the save below don't wait for its end.
        HandleRemainingRewardReveal();
        Report();
        Log.Info("Forcing remote save after crate opening.");
        GenericStore.instance.SaveAsync(null, StoreServiceType.Remote);
        HudManager.current?.ConditionalEnableScreenButtons();
        BadgeNotificationService.current?.CheckNotifications();
    }

    protected void Report()
    {
        UserDataService.instance.CloseCrate(_crateType);
        Vantry.Instance.SendEvent(new TrunkOpenedEvent(_vantryData));
    }

    // The reveals of new characters, then costumes, then avatars.
    IEnumerable<Action<Action>> GetReveals()
    {
        var screens = ScreenManager.instance;
        var people = _rewardItems.OfType<CharacterCrateItemData>().Select(item =>
            (Action<Action>)(done => screens.StartAbstractCharacterRevealSequence(item.characterData!, done)));
        var costumes = _rewardItems.OfType<CostumeCrateItemData>().Select(item =>
            (Action<Action>)(done => screens.StartCostumeReveal(item.costumeData!, done)));
        var avatars = _rewardItems.OfType<AvatarCrateItemData>().Select(item =>
            (Action<Action>)(done => item.GetEventRewardPresentation()?.Play(done)));
        return people.Concat(costumes).Concat(avatars);
    }

    /// <summary>Plays the reveals that are left, one after the other.</summary>
    protected void HandleRemainingRewardReveal()
    {
        // Passes itself on as the callback, so a reveal has to call it when done or the later ones
        // stay in the queue. An empty queue ends the chain.
        if (_reveals.TryDequeue(out var reveal))
            reveal(HandleRemainingRewardReveal);
    }

    static void ShowInterstitialAds()
    {
        var trigger = DataManager.instance.adMediationConfigurationData.GetAdPlacementName("FreeTrunkInterstitialAds");
        AdMediation.current?.ShowInterstitialAds($"{trigger},{AdSources.place}");
    }
}
