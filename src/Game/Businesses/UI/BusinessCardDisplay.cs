namespace Gildenrow;

/// <summary>A business as a card, with the cards that its next renovation needs.</summary>
public sealed class BusinessCardDisplay : UpgradableCardDisplay
{
    Image _businessIcon = null!;
    Action<Business?>? _onCardPressed;

    public Business? business => progressData == null ? null : model.owned as Business;

    public override void Refresh()
    {
        base.Refresh();
        _businessIcon.sprite = progressData?.GetDisplayIcon();
    }

    public void SetCardPressedListener(Action<Business?>? callback) => _onCardPressed = callback;

    public override void HandleCardPressed()
    {
        _onCardPressed?.Invoke(business);
        base.HandleCardPressed();
    }
}
