/*
 * Shows the friends bonus and keeps it current while the component is enabled, through the count
 * event of the player's connect state. Refresh does all the writing, and the layout together with
 * the friends count decides its wording.
 */
namespace Gildenrow;

/// <summary>Shows the friends bonus: its sum, or in the large layout the amount per friend while the player has none.</summary>
public sealed class FacebookSoftCurrencyBonusDisplay : Component
{
    public enum LayoutType { Small, Large }

    LayoutType _layoutType;
    Text _amountText = null!, _titleText = null!;
    Image _softCurrencyIcon = null!;

    /// <summary>
    /// Held from OnEnabled to OnDisabled, so that the handler is removed from the same object it
    /// was added to.
    /// </summary>
    FacebookConnectState? _state;

    protected override void OnEnabled()
    {
        _state = UserData.current?.facebookConnectState;
        _state?.onFriendsCountChanged += Refresh;
        // Refresh reads the configuration, so the first fill is skipped while that is not loaded;
        // the next change of the count fills the display.
        if (_state != null && DataManager.instance is { facebookFriendsConfigurationData: not null })
            Refresh(_state.friendsCount);
    }

    protected override void OnDisabled() => _state?.onFriendsCountChanged -= Refresh;

    public void HandleInfoPressed() => ScreenManager.instance.ShowDialogAsync<FacebookSoftCurrencyBonusDialog>(
        nameof(FacebookSoftCurrencyBonusDialog), true, false, static dialog => dialog.Setup());

    void Refresh(int friends)
    {
        var settings = FacebookFriendsConfigurationData.main;
        // Large with 0 friends shows BonusFor(1) and the description; Large with 3 shows the sum
        // under its own title; Small shows the sum under the plain title, even with 0.
        var showsRate = _layoutType == LayoutType.Large && friends == 0;
        _amountText.text = settings.softCurrencyBonusFormat.FormatLocalized(
            showsRate ? settings.softCurrencyBonusConfig.BonusFor(1) : settings.softCurrencyBonus);
        _titleText.text = showsRate ? settings.softCurrencyBonusDescription
            : _layoutType == LayoutType.Large ? settings.softCurrencyBonusSum : settings.softCurrencyBonusTitle;
        _softCurrencyIcon.sprite = settings.softCurrencySprite;
    }
}
