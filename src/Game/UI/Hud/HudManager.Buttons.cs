/*
 * Takes the player from a purse's add button to the matching part of the store. The three handlers
 * differ in bar, event name and scroll action, while GoToStore holds the order they share: the
 * bar's override, the checks, then sound, screen, scroll and event.
 */
namespace Gildenrow;

// What the HUD's own buttons do.
public sealed partial class HudManager
{
    public void HandleAddIdleCurrencyButtonPressed() => GoToStore(idleCurrencyBar, "", store => store.ScrollToTrunkList(0.1f));

    public void HandleAddSoftCurrencyButtonPressed() =>
        GoToStore(softCurrencyBar, "Top Hud Add Liquor Button", store => store.StartRoutine(store.ScrollToLiquorSection()));

    public void HandleAddHardCurrencyButtonPressed() =>
        GoToStore(hardCurrencyBar, "Top Hud Add Daze Coin Button", store => store.StartRoutine(store.ScrollToDazeVodazSection()));

    static void GoToStore(CurrencyBar? bar, string source, Action<StoreScreen> scroll)
    {
        // An override replaces the whole trip, so the checks below do not apply to it and no
        // purchase event is sent.
        if (bar?.InteractionOverrideExists() == true)
        {
            bar.TriggerInteractionOverride();
            return;
        }
        var screens = ScreenManager.instance;
        if (screens.isLoadingAsyncDialog || !DataManager.instance.coreConfigurationData.CanHudButtonBeEnabled(ScreenID.Store))
            return;
        UISounds.Play(sounds => sounds.openMenu);
        screens.ShowScreen(ScreenID.Store);
        // Looked up only after ShowScreen, and without a store screen the scroll is skipped.
        if (screens.storeScreen is { } store)
            scroll(store);
        if (source != "")
            Vantry.Instance.SendEvent(new ZRWActionEvent("Initialize Purchase", source));
    }

    public void OnSettingsButtonPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        SettingsDialog.Open();
    }
}
