/*
 * Holds a reference for each clip of the design data and offers the clip itself through a
 * read-only property. A property passes on what its reference has as asset at that moment, and its
 * type allows null, so callers must be ready for a missing clip. Two static clips come from the
 * current game controller instead and need no instance of this asset. The numbered voices can also
 * be had together as an array.
 */
namespace Gildenrow;

/// <summary>Names every clip that the game plays.</summary>
public sealed class AudioConfigurationData : DataAsset
{
    /// <summary>
    /// Each field starts with a reference of its own, so the properties can read asset without
    /// checking the field for null.
    /// </summary>
    AssetReferenceAudioClip _mapScreenAmbience = new(), _bossMusic = new(), _bossFightSuccess = new(), _goalCompleteStinger = new(),
        _seasonCompleteStinger = new(), _cashCollect = new(), _cashHittingWallet = new(), _liquorHittingWallet = new(),
        _dazeVodazHittingWallet = new(), _sparkleEffect = new(), _bossFightHit1 = new(), _bossFightHit2 = new(), _bossFightHit3 = new(),
        _bossFightHit4 = new(), _bossFightHit5 = new(), _buyCustomer = new(),
        _customerAppears = new(), _popupOpen = new(), _trunkAppears = new(),
        _crowBarPull = new(), _trunkPop = new(), _cardPresent = new(),
        _fancyCardPresent = new(), _introPromoScreen = new(), _caughtScreen = new(),
        _businessUpgrade = new(), _closeMenu = new(), _openMenu = new(),
        _purchase = new(), _breakpointHit = new(), _breakpointMultiplier = new(),
        _breakpointReward = new(), _onOffButton = new(), _tvCrew = new(), _redArrow = new(), _cardHittingHUD = new(), _lunchBag = new(),
        _voice2 = new(), _voice3 = new(), _voice4 = new(), _voice5 = new(), _voice6 = new(), _voice7 = new(), _automatePopupGreyout = new(),
        _mossbyTauntJeer = new(), _mossbyTauntLaugh = new();

    // These two play before any bundle is loaded, so the game controller holds them.
    public static AudioClip? gameMusicLoop => BaseGameController.current?.gameMusicLoop;
    /// <summary>
    /// Null while there is no current game controller.
    /// </summary>
    public static AudioClip? seasonTitleStinger => BaseGameController.current?.seasonTitleStinger;

    /// <summary>
    /// Nothing is cached here, so a caller that got null can ask again later. PlayBackgroundMusic
    /// and PlaySound in AudioController skip a null clip.
    /// </summary>
    public AudioClip? mapScreenAmbience => _mapScreenAmbience.asset;
    public AudioClip? bossMusic => _bossMusic.asset;
    public AudioClip? bossFightSuccess => _bossFightSuccess.asset;
    /// <summary>
    /// PlayStinger takes the length of its clip as the time for which the music is turned down, so
    /// a longer tune passed to it also lowers the music for longer.
    /// </summary>
    public AudioClip? goalCompleteStinger => _goalCompleteStinger.asset;
    public AudioClip? seasonCompleteStinger => _seasonCompleteStinger.asset;
    public AudioClip? cashCollect => _cashCollect.asset;
    public AudioClip? cashHittingWallet => _cashHittingWallet.asset;
    public AudioClip? liquorHittingWallet => _liquorHittingWallet.asset;
    public AudioClip? dazeVodazHittingWallet => _dazeVodazHittingWallet.asset;
    public AudioClip? sparkleEffect => _sparkleEffect.asset;
    /// <summary>
    /// The five hits have no array like voices, so a further one needs a field, a property and a
    /// caller that names it.
    /// </summary>
    public AudioClip? bossFightHit1 => _bossFightHit1.asset;
    public AudioClip? bossFightHit2 => _bossFightHit2.asset;
    public AudioClip? bossFightHit3 => _bossFightHit3.asset;
    public AudioClip? bossFightHit4 => _bossFightHit4.asset;
    public AudioClip? bossFightHit5 => _bossFightHit5.asset;
    public AudioClip? buyCustomer => _buyCustomer.asset;
    public AudioClip? customerAppears => _customerAppears.asset;
    public AudioClip? popupOpen => _popupOpen.asset;
    public AudioClip? trunkAppears => _trunkAppears.asset;
    public AudioClip? crowBarPull => _crowBarPull.asset;
    public AudioClip? trunkPop => _trunkPop.asset;
    public AudioClip? cardPresent => _cardPresent.asset;
    public AudioClip? fancyCardPresent => _fancyCardPresent.asset;
    public AudioClip? introPromoScreen => _introPromoScreen.asset;
    public AudioClip? caughtScreen => _caughtScreen.asset;
    public AudioClip? businessUpgrade => _businessUpgrade.asset;
    /// <summary>
    /// UISounds.Play takes a function that picks one of these properties, such as sounds =&gt;
    /// sounds.closeMenu, and calls it only once the design data is initialized.
    /// </summary>
    public AudioClip? closeMenu => _closeMenu.asset;
    public AudioClip? openMenu => _openMenu.asset;
    public AudioClip? purchase => _purchase.asset;
    public AudioClip? breakpointHit => _breakpointHit.asset;
    public AudioClip? breakpointMultiplier => _breakpointMultiplier.asset;
    public AudioClip? breakpointReward => _breakpointReward.asset;
    public AudioClip? onOffButton => _onOffButton.asset;
    public AudioClip? tvCrew => _tvCrew.asset;
    public AudioClip? redArrow => _redArrow.asset;
    public AudioClip? cardHittingHUD => _cardHittingHUD.asset;
    public AudioClip? lunchBag => _lunchBag.asset;
    public AudioClip? voice2 => _voice2.asset;
    public AudioClip? voice3 => _voice3.asset;
    public AudioClip? voice4 => _voice4.asset;
    public AudioClip? voice5 => _voice5.asset;
    public AudioClip? voice6 => _voice6.asset;
    public AudioClip? voice7 => _voice7.asset;
    /// <summary>
    /// Built anew at each read, so a caller may change its array without touching the asset. Voice
    /// n is at index n - 2: voice2 is at 0 and voice5 at 3. The length is 6 even when clips are
    /// missing, so an entry picked from it can be null. A new voice must be added here too.
    /// </summary>
    public AudioClip?[] voices => [voice2, voice3, voice4, voice5, voice6, voice7];
    public AudioClip? automatePopupGreyout => _automatePopupGreyout.asset;
    public AudioClip? mossbyTauntJeer => _mossbyTauntJeer.asset;
    public AudioClip? mossbyTauntLaugh => _mossbyTauntLaugh.asset;
}
