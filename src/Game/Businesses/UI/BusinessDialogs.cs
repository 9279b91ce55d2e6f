namespace Gildenrow;

/// <summary>Lets a business work by itself, or tells what it still lacks for that.</summary>
public class BuyAutoCollectDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Show(Business business) { }
}

/// <summary>Presents a business that the player has just bought.</summary>
public class NewBusinessDialog : DialogBase
{
    [Seam("is over at once")]
    public void Setup(Business business, Action onAnimationComplete) => Close();
}

/// <summary>Offers a trade.</summary>
public class TradingDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Initialize(TradeData? trade, Action? onAccept, Action? onDecline, Action? onCancel) { }
}
