/*
 * Decides what the bubble on the map points to and takes the player there when it is pressed.
 * FreeCrateSign calls TryActivate after screen changes, crate collection and similar events; this
 * class adds the start of an offerwall sale. The choice is kept in _currentTarget, which sets the
 * icon and later the place in the store to scroll to. Pressing a sale bubble also marks the sale
 * as seen, so it isn't announced again while that flag stays set.
 */
namespace Gildenrow;

/// <summary>A bubble over the store's tab: the free crate is ready, or the offerwall has a sale that the player hasn't seen.</summary>
public sealed class BubbleStoreNotification : FreeCrateSign
{
    const int FirstSeasonWithSales = 3;

    SceneObject _container = null!, trunk = null!, gem = null!;
    float _storeScrollDelay = 0.1f;
    Targets _currentTarget;
    UserData? _player;

    public enum Targets { TimerTrunk, OfferwallBanner }

    /// <summary>
    /// seasonIndex counts from zero, hence the + 1: the third season has index 2 and is the first
    /// to pass.
    /// </summary>
    static bool isSaleNews => UserData.current is { offerwallSaleHasBeenSeen: false } player
        && OfferwallTapjoy.current is { saleChecker.isSalesOn: true } && ConnectionTester.isConnected
        && player.seasonIndex + 1 >= FirstSeasonWithSales;

    protected override void Follow()
    {
        base.Follow();
        // Remembered so that OnDestroyed unsubscribes from this same player, even if
        // UserData.current has changed by then.
        _player = UserData.current;
        _player?.onOfferwallSaleActivated += Decide;
    }

    protected override void OnDestroyed()
    {
        _player?.onOfferwallSaleActivated -= Decide;
        base.OnDestroyed();
    }

    public override void TryActivate(ScreenID currentScreen)
    {
        // The crate goes before the sale. CheckCrate also arms the timer for a crate that isn't
        // ready, so a sale bubble can still give way to the crate later.
        if (currentScreen != ScreenID.Map)
            Deactivate();
        else if (CheckCrate())
            Activate(Targets.TimerTrunk);
        else if (isSaleNews)
            Activate(Targets.OfferwallBanner);
        else
            Deactivate();
    }

    public void Activate(Targets target)
    {
        _currentTarget = target;
        _container.SetActive(true);
        trunk.SetActive(target == Targets.TimerTrunk);
        gem.SetActive(target == Targets.OfferwallBanner);
    }

    /// <summary>
    /// Leaves _currentTarget as it is, so OnButtonClicked can still read it if the change to the
    /// store has already hidden the bubble.
    /// </summary>
    public void Deactivate() => _container.SetActive(false);

    public void OnButtonClicked()
    {
        if (!screens.IsSafeForInterruption())
            return;
        screens.ShowScreen(ScreenID.Store);
        UISounds.Play(sounds => sounds.openMenu);
        UISounds.Play(sounds => sounds.redArrow);
        // Without a store screen there is nothing to scroll, and the sale stays unseen.
        if (screens.storeScreen is not { } store)
            return;
        if (_currentTarget == Targets.TimerTrunk)
        {
            store.ScrollToTrunkList(_storeScrollDelay, CrateType.Timer);
            return;
        }
        store.ScrollToOfferwallBanner(_storeScrollDelay, store.offerwallBannerObject);
        OnOfferwallSaleShowed();
    }

    public static void OnOfferwallSaleShowed()
    {
        Log.Info("#TimerTrunk#: OnOfferwallSaleShowed: changing bool offerwallSaleHasBeenSeen to true");
        UserData.current!.offerwallSaleHasBeenSeen = true;
    }
}
