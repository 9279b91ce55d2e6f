namespace Gildenrow;

/// <summary>Leads to the running event. It shines until the player has been there.</summary>
public sealed class EventEnterButton : EventButton
{
    SceneObject _spinningRays = null!;
    Image _iconSMImage = null!;

    protected override void OnInitialize()
    {
        _spinningRays.SetActive(UserData.current!.eventUserDataProgress!.isFirstStart);
        _iconSMImage.sprite = EventThemeSettings.current?.iconSM ?? _iconSMImage.sprite;
    }
}
