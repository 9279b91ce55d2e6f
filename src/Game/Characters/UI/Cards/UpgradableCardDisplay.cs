/*
 * Turns one piece of progress data into a drawn card: Setup drops the previous data, subscribes to
 * the events that can change the card, and draws it. Those events, and setters such as
 * showNewBadge, end in Refresh, which builds a new CardModel and writes its values to the
 * template's parts; a part that the template lacks is null and is skipped. The count also has a
 * path of its own, as DisplayCardCountOffset and the count-up routine redraw it through ShowCount
 * alone. Cleanup undoes Setup, and runs before each new Setup and on destruction.
 */
namespace Gildenrow;

/// <summary>The game's one card. It draws whatever its template has a place for and follows the player's goods while it is shown.</summary>
public class UpgradableCardDisplay : CardDisplayBase, IDuplicatable
{
    Image? _cardBackingImage, _itemImage, _upgradeTypeImage, _shardIcon;
    Text? _nameText, _rarityText, _levelText, _cardCountText, _stackCountTxt, _costumeCountText, _unlockSeasonText;
    Box? _rarityBacking, _cardCountProgressBar;
    SceneObject? _levelContainer, _progressBarContainer, _stackCountContainer, _costumeCountSection, _seasonBacking, _questionBacking;
    SceneObject? _newBadge, _newCostumeBadge, _affordableBadge, _infoIcon;
    CostumeLazyLoader? _characterImage;
    PulseUI? _cardCountPulseUI;
    float _cardCountSeconds = 2;
    bool _showNewBadge = true, _showAffordableBadge = true, _showCurrentCostume = false;

    CardProgressDisplayMode _progressDisplayMode;
    /// <summary>
    /// _model is replaced at each refresh, while _followed stays the one from Setup, so that
    /// Cleanup unsubscribes from the same objects that Follow subscribed to.
    /// </summary>
    CardModel? _model, _followed;
    CostumeData? _costumeOverride;
    UserData? _player;
    RoutineHandle? _countingUp;
    int _ownedCardOffset;
    /// <summary>
    /// The part of the stack that the count-up hasn't reached yet. It is fractional, so the bar
    /// moves smoothly while the text drops the fraction.
    /// </summary>
    float _uncounted;
    /// <summary>
    /// Stays true until EndCount or Cleanup, so that a card enabled later still starts its count.
    /// </summary>
    bool _hasToCountUp;

    /// <summary>How many cards are just being added.</summary>
    public int stackCount { get; set; }

    public bool showNewBadge { get => _showNewBadge; set => Change(ref _showNewBadge, value); }
    public bool showAffordableBadge { get => _showAffordableBadge; set => Change(ref _showAffordableBadge, value); }

    /// <summary>Shows the person in this costume. When they change, the card follows. Set it after Setup.</summary>
    public CostumeData? costumeOverride
    {
        get => _costumeOverride;
        // Setup clears the override through Cleanup, so a value set before it would be lost.
        set
        {
            _costumeOverride = value;
            Refresh();
        }
    }

    /// <summary>Veils locked characters, as the character screen does. Set it before Setup.</summary>
    public bool asInCollection { get; set; }

    /// <summary>The card's values as of the last refresh.</summary>
    protected CardModel model => _model ??= new(progressData!, contentMode, asInCollection);

    protected override void OnCreated() => SetInfoIconVisibility(false);

    public void SetInfoIconVisibility(bool visible) => _infoIcon?.SetActive(visible);

    /// <summary>For a list that writes something else in the badge's place.</summary>
    public void HideKind() => _upgradeTypeImage?.sceneObject.SetActive(false);

    public void HideCardCountDisplay()
    {
        // NONE hides both the progress bar and the stack count, until the next Setup brings
        // another mode.
        _progressDisplayMode = CardProgressDisplayMode.NONE;
        Refresh();
    }

    public override void HandleCardPressed()
    {
        // The character screen plays its own sound for a press.
        if (!asInCollection)
            UISounds.Play(sounds => sounds.openMenu);
        base.HandleCardPressed();
    }

    protected void Change(ref bool option, bool value)
    {
        option = value;
        Refresh();
    }

    public void Setup(IProgressData progressData, CardProgressDisplayMode mode = CardProgressDisplayMode.NONE) =>
        Setup(progressData, mode, UserDataService.instance.contentMode);

    public virtual void Setup(IProgressData progressData, CardProgressDisplayMode mode, UserData.Content contentMode)
    {
        // Has to come first: it sets progressData to null, and it unsubscribes through _followed,
        // which Follow overwrites below.
        Cleanup();
        (this.progressData, _progressDisplayMode) = (progressData, mode);
        Setup(contentMode);
        Follow();
        Refresh();
    }

    public virtual void Refresh()
    {
        // The setters can be called before Setup or after Cleanup, when there is nothing to draw.
        if (progressData == null)
            return;
        // CardModel looks up the owned instance and the shards once, in its constructor, so only a
        // new model notices that a locked character has been unlocked.
        _model = null;
        var card = model;
        _cardBackingImage?.sprite = card.backing;
        _nameText?.text = card.name;
        _characterImage?.Setup(LookOf(card), CostumeDisplay.CostumePart.Card);
        _itemImage?.sprite = card.data.GetDisplayIcon();
        ShowRarity(card);
        Show(_upgradeTypeImage, card.kind);
        // Shards have cards but no owned instance, and a default costume is owned but has no
        // cards; neither shows a level.
        _levelContainer?.SetActive(card.owned != null && card.hasCards);
        _costumeCountSection?.SetActive(card.extraCostumes > 0);
        _costumeCountText?.text = $"{card.extraCostumes}";
        _newCostumeBadge?.SetActive(_showNewBadge && card.hasNewCostume);
        ShowSeason(card);
        Show(_shardIcon, card.shard?.GetSmallDisplayIcon());
        ShowCount(card);
        _newBadge?.SetActive(_showNewBadge && card.isNew);
        _affordableBadge?.SetActive(_showAffordableBadge && card.isAffordable);
    }

    /// <summary>
    /// The data's own costume is tried first, so an override has no effect on a costume's card.
    /// </summary>
    CostumeDisplay? LookOf(CardModel card) =>
        (card.data as CostumeData ?? _costumeOverride) is { } costume ? DataManager.instance.GetSkin(costume).display
        : _showCurrentCostume ? card.character?.currentCostume
        : CostumeDisplay.Of(card.character);

    static void Show(Image? image, Sprite? sprite)
    {
        image?.sprite = sprite;
        image?.sceneObject.SetActive(sprite != null);
    }

    void ShowRarity(CardModel card)
    {
        _rarityText?.text = card.rarityName;
        RarityStyle.ShowTag(_rarityBacking, card.rarity, contentMode);
        _rarityBacking?.sceneObject.SetActive(card.hasRarity);
    }

    void ShowSeason(CardModel card)
    {
        _seasonBacking?.SetActive(card.unlockSeason != null);
        // Without a season the question backing takes its place, and the text becomes empty
        // because a null number formats to nothing.
        _questionBacking?.SetActive(card.unlockSeason == null);
        _unlockSeasonText?.text = $"{card.unlockSeason}";
    }

    void ShowCount(CardModel card)
    {
        var hasCount = card.hasCards || card.isWonWithShards;
        _progressBarContainer?.SetActive(_progressDisplayMode == CardProgressDisplayMode.PROGRESS_BAR && hasCount);
        _stackCountContainer?.SetActive(_progressDisplayMode == CardProgressDisplayMode.STACK);
        _stackCountTxt?.text = $"x{stackCount}";
        _levelText?.text = $"{card.level}";
        // With 12 cards, an offset of 2 and 2 still uncounted, the count is 8; if 10 are required,
        // the bar fills to 0.8 and the text reads 8/10.
        var count = card.ownedCards - _ownedCardOffset - _uncounted;
        _cardCountProgressBar?.fill = card.GetProgress(count);
        _cardCountText?.text = card.GetCount(count);
        // A pulse that is already in the wanted state is left alone, so frequent refreshes don't
        // restart it.
        if (_cardCountPulseUI == null || _cardCountPulseUI.isPlaying == card.isAffordable)
            return;
        if (card.isAffordable)
            _cardCountPulseUI.Play();
        else
            _cardCountPulseUI.Stop();
    }

    /// <summary>Leaves `offset` cards that the player hasn't seen yet out of the count, and counts up to the rest.</summary>
    public void DisplayCardCountOffset(int offset)
    {
        (_ownedCardOffset, _model) = (offset, null);
        // The count-up starts stackCount below this number, so a smaller number would start it
        // below zero. With 12 cards and an offset of 2, a stack of 5 counts from 5 to 10, but a
        // stack of 11 shows 10 at once.
        var owned = model.ownedCards - offset;
        // An earlier run would go on writing _uncounted beside the new one.
        StopRoutine(_countingUp);
        (_uncounted, _hasToCountUp) = (0, owned > 0 && owned >= stackCount);
        ShowCount(model);
        // A card that is already enabled gets no further call to OnEnabled, so the count is
        // started here.
        if (isActiveAndEnabled)
            OnEnabled();
    }

    // A card that comes face down is hidden until it is turned, and counts only then.
    protected override void OnEnabled()
    {
        if (_hasToCountUp)
            _countingUp = StartRoutine(CountUp());
    }

    IEnumerator CountUp()
    {
        yield return UIAnimation.Countdown(_cardCountSeconds, left =>
        {
            // With 0.4 left of a stack of 5, 2 cards are still held back.
            _uncounted = left * stackCount;
            ShowCount(model);
        });
        EndCount();
    }

    /// <summary>Shows at once what is still being counted.</summary>
    public void EndCount()
    {
        // Makes a second call, or one without a pending count, do nothing.
        if (!_hasToCountUp)
            return;
        StopRoutine(_countingUp);
        (_uncounted, _hasToCountUp) = (0, false);
        ShowCount(model);
    }

    void Follow()
    {
        _followed = model;
        _player = UserData.current;
        _followed.progress?.cards.onCardsChanged += Refresh;
        _followed.owned?.onUpgraded += HandleUpgraded;
        _followed.character?.onCostumeEquip += HandleCostumeEquipped;
        _player?.onSoftCurrencyChanged += HandleLiquorChanged;
        _player?.onCostumeAdded += HandleCostumeAdded;
        _player?.onRepeaterAdded += HandleRepeaterAdded;
        _player?.shardCurrencies.onShardCurrencyAdded += HandleShardsAdded;
    }

    public virtual void Cleanup()
    {
        StopRoutine(_countingUp);
        (_ownedCardOffset, _uncounted, _hasToCountUp, progressData, _costumeOverride) = (0, 0, false, null, null);
        // Mirrors Follow line by line; an event added there needs its removal here, before the
        // references are cleared below.
        _followed?.progress?.cards.onCardsChanged -= Refresh;
        _followed?.owned?.onUpgraded -= HandleUpgraded;
        _followed?.character?.onCostumeEquip -= HandleCostumeEquipped;
        _player?.onSoftCurrencyChanged -= HandleLiquorChanged;
        _player?.onCostumeAdded -= HandleCostumeAdded;
        _player?.onRepeaterAdded -= HandleRepeaterAdded;
        _player?.shardCurrencies.onShardCurrencyAdded -= HandleShardsAdded;
        (_model, _followed, _player) = (null, null, null);
    }

    /// <summary>
    /// The player's data can outlive the card, and its events would go on refreshing a destroyed
    /// one.
    /// </summary>
    protected override void OnDestroyed() => Cleanup();

    void HandleUpgraded(IUpgradeable upgradeable) => Refresh();
    /// <summary>
    /// Currency isn't drawn on the card, but it can decide whether the upgrade is affordable, and
    /// with it the badge and the pulse.
    /// </summary>
    void HandleLiquorChanged(UserData user, double value, double oldValue) => Refresh();
    void HandleCostumeAdded(Costume costume) => Refresh();
    void HandleRepeaterAdded(Repeater repeater) => Refresh();
    void HandleShardsAdded(ShardCurrency currency, int amount, bool isNew) => Refresh();

    void HandleCostumeEquipped()
    {
        // Only a card that already has an override takes over the newly equipped costume; others
        // keep to the choice in LookOf.
        if (_costumeOverride != null)
            _costumeOverride = model.character?.currentCostumeData;
        Refresh();
    }

    public bool IsReadyToDuplicate() => true;

    public SceneObject CreateVisualDuplicate()
    {
        var copy = Stage.Copy(sceneObject);
        // Without its card component the copy is only a picture, which neither refreshes nor
        // handles presses as a card.
        copy.Get<CardDisplayBase>()?.Destroy();
        return copy;
    }
}
