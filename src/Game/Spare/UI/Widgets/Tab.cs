/*
 * Shows whether a tab is selected, following its toggle, and switches a notification image on and
 * off. Initialize has to run before the image can be updated: it hides it, subscribes to the badge
 * service and chooses the check, which then runs on the service's event and whenever the tab is
 * enabled.
 */
namespace Gildenrow;

/// <summary>A tab of its own with a mark for what is new.</summary>
public sealed class Tab : Component
{
    public enum TabType { None, Special, AutoBiz, Unlock, CashUpgrades, CoinUpgrades }

    TabType tabType;
    Toggle _toggle = null!;
    SceneObject notificationImage = null!;
    OpacityGroup selectedState = null!;
    BadgeNotificationService? _badges;
    Func<bool>? _check;

    protected override void OnCreated() => _toggle.onChanged += ShowSelected;

    public void Initialize()
    {
        notificationImage.SetActive(false);
        _badges = BadgeNotificationService.current;
        _badges?.OnAffordableItemChanged += Check;
        // Other types get no check, so Check leaves their image as it was set above.
        _check = tabType == TabType.Unlock ? () => _badges is { hasBreakpoints: true } : null;
        ShowSelected(_toggle.isOn);
    }

    protected override void OnEnabled() => Check();

    protected override void OnDestroyed()
    {
        _toggle.onChanged -= ShowSelected;
        _badges?.OnAffordableItemChanged -= Check;
    }

    void ShowSelected(bool isOn) => selectedState.alpha = isOn ? 1 : 0;

    void Check()
    {
        if (_check != null && _badges is { isSetup: true })
            notificationImage.SetActive(_check());
    }
}
