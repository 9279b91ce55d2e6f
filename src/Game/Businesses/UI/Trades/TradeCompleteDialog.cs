/*
 * Presents the reward of an accepted trade and makes the exchange on closing. Because the player
 * doesn't have the goods yet, Show counts them into the owned amount on the card. Complete is
 * static so that TradingDialog can finish the trade when this dialog can't be shown.
 */
namespace Gildenrow;

/// <summary>Shows what the trade brings. The exchange is made when it closes.</summary>
public sealed class TradeCompleteDialog : CardRewardDialog
{
    TradeData? _trade;

    public void Show(TradeData trade)
    {
        _trade = trade;
        if (TradeService.current is { } service)
            service.isTradeDialogOpen = true;
        Initialize(trade.givesAsset ?? new CurrencyData(trade.givesCurrency), trade.givesQuantity);
        _card!.CountIn(trade.givesQuantity);
        _title.text = UILocalizationSettings.main.tradeCompleteDialogTitleText;
        _okButtonText.text = UILocalizationSettings.main.tradeCompleteDialogOKButtonText;
    }

    public override void OnClosed(DialogBase dialog)
    {
        Complete(_trade);
        base.OnClosed(dialog);
    }

    public static void Complete(TradeData? trade)
    {
        if (TradeService.current is not { } service)
            return;
        service.isTradeDialogOpen = false;
        service.CompleteTrade(trade);
    }
}
