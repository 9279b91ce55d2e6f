/*
 * Answers whether an interstitial may be shown or loaded, from two sets of switches, one for the
 * permanent game and one for events. The server's replies set the feature switch and the remote
 * settings set the other three. Each Set also writes the value to the device's preferences, from
 * which LoadFirebaseSettingsWhileOffline restores both sets.
 */
namespace Gildenrow;

/// <summary>Whether interstitials may show, in town and in an event. The device remembers it for a start without a server.</summary>
public sealed class InterstitialAdsController : IResettable
{
    static InterstitialAdsController? _instance;

    readonly Switches _main = new("Main"), _event = new("Event");

    InterstitialAdsController() => this.RegisterForReset();

    public static InterstitialAdsController instance => _instance ??= new();

    public void Reset() => _instance = null;

    public void UpdateInterstitialAdsDataMain(JsonData? json) => _main.feature.Set(AdFlag.IsOn(json));

    public void UpdateInterstitialAdsDataEvent(JsonData? json) => _event.feature.Set(AdFlag.IsOn(json));

    public void GetSettingsFromFirebase()
    {
        _main.Take(DataManager.instance.mainInterstitialAdSettings);
        _event.Take(DataManager.instance.eventInterstitialAdSettings);
    }

    public void LoadFirebaseSettingsWhileOffline()
    {
        _main.Recall();
        _event.Recall();
    }

    public bool IsInterstitialAdsEnable() =>
        (UserDataService.instance.contentMode == UserData.Content.Permanent ? _main : _event).allowsAds;

    /// <summary>
    /// Either game's feature switch is enough, since the player can change between them; the remote
    /// settings aren't consulted here.
    /// </summary>
    public bool ShouldLoadInterstitialAds() => _main.feature.isOn || _event.feature.isOn;

    sealed class Switch(string preferenceKey)
    {
        public bool isOn { get; private set; }

        public void Set(bool value)
        {
            isOn = value;
            Preferences.SetNumber(preferenceKey, value ? 1 : 0);
        }

        /// <summary>
        /// Any stored number other than 1 reads as off.
        /// </summary>
        public void Recall() => isOn = Preferences.GetNumber(preferenceKey) == 1;
    }

    // The server's switch, and three from the remote settings.
    sealed class Switches(string game)
    {
        /// <summary>
        /// The keys name values already saved on devices, so a changed key would lose what was
        /// remembered.
        /// </summary>
        public readonly Switch feature = new($"isInterstitialAdsFeatureEnable{game}");
        readonly Switch _enabled = new($"isFirebaseInterstitialAdsEnabled{game}Key");
        readonly Switch _afterTimerTrunk = new($"isFirebaseInterstitialAdsEnabledAfterTimerTrunk{game}Key");
        readonly Switch _override = new($"isFirebaseInterstitialAdsEnabledOverrideAprl{game}Key");

        /// <summary>
        /// The feature switch is needed in each case. With the override off it decides alone; with
        /// the override on, the other two must be on as well. Feature, override and _enabled on but
        /// _afterTimerTrunk off gives false.
        /// </summary>
        public bool allowsAds => feature.isOn && (!_override.isOn || _enabled.isOn && _afterTimerTrunk.isOn);

        public void Take(InterstitialAdSettings settings)
        {
            AdFlag.ReportGroup(settings);
            _enabled.Set(settings.isEnabled);
            _override.Set(settings.overrideAprl);
            _afterTimerTrunk.Set(settings.displayAfterTimerTrunk);
        }

        public void Recall()
        {
            foreach (var stored in new[] { feature, _enabled, _afterTimerTrunk, _override })
                stored.Recall();
        }
    }
}
