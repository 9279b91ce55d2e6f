/*
 * Fills a trade row with a card, taken from the player's own item if there is one and otherwise
 * from the plain data.
 */
namespace Gildenrow;

public sealed class CardTradeItem : TradeItem
{
    CardListItem _cardItem = null!;

    public void Setup(IProgressData data, double amount, bool isRewardView)
    {
        if (UserData.current!.GetUpgradeableFromData(data.GetAssociatedUpgradeableType(), data) is { } owned)
            _cardItem.Setup(owned, null, addListeners: true);
        else
            _cardItem.Setup(data);
        Show(FormattableString.Invariant($"x{amount:F0}"), isRewardView);
    }
}
