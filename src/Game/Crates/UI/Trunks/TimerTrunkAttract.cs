namespace Gildenrow;

/// <summary>The free trunk hops on the street while it waits to be opened, and shows the way to the store.</summary>
public sealed class TimerTrunkAttract : FreeCrateSign
{
    SceneObject _container = null!;
    float _storeScrollDelay = 0.1f;

    public override void TryActivate(ScreenID currentScreen) => _container.SetActive(currentScreen == ScreenID.Map && CheckCrate());

    public void OnButtonClicked()
    {
        if (screens.isLoadingAsyncDialog)
            return;
        UISounds.Play(sounds => sounds.openMenu);
        screens.ShowScreen(ScreenID.Store);
        screens.storeScreen?.ScrollToTrunkList(_storeScrollDelay, CrateType.Timer);
    }
}
