/*
 * Runs the actions that DeeplinkService found for a link, one Perform call for each, in their
 * order. An action reads its details from the link's query through GetValueByQuery, which logs an
 * error and gives an empty string for a missing key. The service must therefore still hold the
 * link while Perform runs. Films and the offerwall go on in a callback, the other actions act at
 * once.
 */
using static Gildenrow.DeeplinkConstants;

namespace Gildenrow;

/// <summary>The actions of a link, run on the map. They only press what the player could press, and unlock nothing.</summary>
public sealed class DeeplinkController : Component
{
    const float BannerDelay = 0.1f;

    static ScreenManager screens => ScreenManager.instance;
    static HudManager hud => HudManager.instance;
    static DeeplinkService links => DeeplinkService.instance;

    static bool IsOpenToPlayer(ScreenID screen) => DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(screen);

    /// <summary>
    /// An exception from here is caught by the service, which then drops the link's remaining
    /// actions.
    /// </summary>
    public void Perform(DeeplinkAction action)
    {
        switch (action)
        {
            case DeeplinkAction.DirectPlayerToWindow: DirectPlayerToWindow(links.GetValueByQuery("screen")); break;
            case DeeplinkAction.DirectToAction: DirectToAction(); break;
            case DeeplinkAction.WatchAds: WatchAds(); break;
        }
    }

    /// <summary>
    /// The special names come first, and any other ScreenID name, such as "Map", is shown directly.
    /// An unknown or empty name does nothing.
    /// </summary>
    public void DirectPlayerToWindow(string screen)
    {
        switch (screen)
        {
            case STORE_SCREEN or BUSINESS_SCREEN or CHARACTER_SCREEN:
                TryOpeningScreenButtons(Enum.Parse<ScreenID>(screen));
                break;
            case LEADERBOARD_SCREEN:
                hud.leaderboardButton?.HandlePress();
                break;
            case EVENT_SCREEN:
                EventController.instance.OnEventButtonPressed();
                break;
            case OFFERWALL_SCREEN when IsOpenToPlayer(ScreenID.Store):
                screens.ShowScreen(ScreenID.Store);
                ViewOfferwall();
                break;
            case TRADE_SCREEN:
                IsTradeAvailable();
                break;
            // Names are checked before parsing, because Enum.Parse throws on an unknown name but
            // accepts any number, such as "7".
            case var _ when Enum.GetNames<ScreenID>().Contains(screen):
                Show(Enum.Parse<ScreenID>(screen));
                break;
        }
    }

    // An id that has no screen is refused: showing it would leave the stage empty.
    static void Show(ScreenID screen)
    {
        if (screens.GetScreenFromScreenID(screen) != null)
            screens.ShowScreen(screen);
        else
            Log.Error($"#DEEPLINK# Screen ID {screen} is not defined in game");
    }

    /// <summary>False for a screen that is still locked: its button tells when it will open.</summary>
    public bool TryOpeningScreenButtons(ScreenID screen)
    {
        if (IsOpenToPlayer(screen))
        {
            screens.ShowScreen(screen);
            return true;
        }
        hud.GetAllInChildren<ScreenButton>().Find(button => button.screen == screen)?.ShowLockedHint();
        return false;
    }

    public void ViewOfferwall()
    {
        ConnectionTester.ForceConnectionTest();
        OfferwallTapjoy.current?.CheckOfferwallReadiness(static () =>
        {
            screens.storeScreen?.ScrollToOfferwallBannerAndClick(BannerDelay);
            // Set in the callback, so the sale stays unseen as long as the readiness check hasn't
            // called back.
            UserData.current!.offerwallSaleHasBeenSeen = true;
        });
    }

    /// <summary>
    /// Returns nothing despite its name: it opens the dialog if there is a trade. The update comes
    /// first, since the check reads the state after it.
    /// </summary>
    public void IsTradeAvailable()
    {
        TradeService.instance.UpdateAvailableTrades(UserDataService.instance.contentMode);
        if (UserDataService.instance.tradeState?.currentTradeData != null)
            TradingDialog.Open();
    }

    public void DirectToAction()
    {
        switch (links.GetValueByQuery("action"))
        {
            case TRUNKS_ACTION: PressTrunk(links.GetValueByQuery("type")); break;
            case BOSSFIGHT_ACTION: IsBossFightAvailable(); break;
            case PROMO_ACTION: ShowPromo(); break;
        }
    }

    /// <summary>
    /// The type may be written in any case, unlike the action and screen names.
    /// </summary>
    void PressTrunk(string typeName)
    {
        if (!Enum.GetNames<CrateType>().Contains(typeName, StringComparer.OrdinalIgnoreCase))
        {
            Log.Error($"#DEEPLINK# There is no crate type {typeName}");
            return;
        }
        // The store lays out its trunks when it is entered.
        if (!TryOpeningScreenButtons(ScreenID.Store))
            return;
        var type = Enum.Parse<CrateType>(typeName, ignoreCase: true);
        // All lists are asked with anyTrunk off before any is asked with it on, so a card from the
        // second list's first round beats one from the first list's second round.
        var card = Find(anyTrunk: false) ?? Find(anyTrunk: true);
        card?.GetInChildren<Button>()?.Click();

        SceneObject? Find(bool anyTrunk) => screens.storeScreen!.storeTrunkLists
            .Select(list => list.GetTrunkObjectForType(type, anyTrunk)).FirstOrDefault(found => found != null);
    }

    /// <summary>
    /// With 5 goals to complete, a goal of 5 or more presses the button and 4 doesn't. Without
    /// season data the comparison with null is false.
    /// </summary>
    public void IsBossFightAvailable()
    {
        if (UserData.current!.goal >= SeasonService.instance.currentSeasonData?.goalsUntilComplete)
            screens.GetMapScreen()?.goalDisplay?.bossFightButton.Click();
    }

    /// <summary>
    /// Presses one button at most: an active seasonal promo hides the global one, even if its own
    /// button is missing.
    /// </summary>
    public void ShowPromo()
    {
        if (InScene<SeasonPromoService>.current?.IsSeasonalPromoActive() == true)
            hud.promoAttractButton?.OnButtonPressed();
        else if (InScene<GlobalPromoService>.current?.IsGlobalPromoActive() == true)
            hud.globalPromoButton?.OnButtonPressed();
    }

    public void WatchAds()
    {
        ConnectionTester.ForceConnectionTest();
        // Read before the wait, because the service forgets the link once its actions have run,
        // and the callback may come much later.
        var variant = links.GetValueByQuery("ads");
        links.WaitForAdAvailability(() => Watch(variant));
    }

    static void Watch(string variant)
    {
        Log.Info("#DEEPLINK Waiting");
        switch (variant)
        {
            case MULTIPLIER_ADTYPE:
                // The flag must be set before the click that it is meant for.
                hud.videoAdsButton?.forceTriggerVideoAd = true;
                hud.videoAdsButton?.HandleButtonClicked();
                break;
            case SOFTCURRENCY_ADTYPE:
                if (screens.GetMapScreen()?.softCurrencyAdController is { } crew && crew.AllRequirementsMet())
                    crew.OnCameraCrewPressed(forced: true);
                break;
            default:
                Log.Error($"#DEEPLINK# Ads variant {variant} not available");
                break;
        }
    }
}
