using System.Globalization;

namespace Gildenrow;

/// <summary>Converts the time-skip shards that exceeded the wallet's limit into currency.</summary>
public sealed class TimeSkipShardConversionDialog : ConversionDialog
{
    const string Source = "Time Skip Conversion";

    Action? _flyToPurse;

    /// <summary>Converts before anything is shown, so that nothing can be lost or paid twice.</summary>
    public void Setup(string title, string description, IShardData shardData, TimeSkipShardFallback fallbackData)
    {
        var wallet = UserData.current!.fallbackShardCurrencies;
        var held = wallet.GetShardCurrency(shardData.GetShardType()).amount;
        if (held == 0)
        {
            Close();
            return;
        }
        var (currency, amount) = (fallbackData.currencyToConvertTo, held * fallbackData.amountOfCurrencyToGain);
        wallet.RemoveShards(shardData, held, false);
        UserDataService.instance.AddCurrency(currency, amount, new(Source, shardData.GetDataName()));
        var heldBack = UserDataService.instance.AddCurrencyOffset(currency, -amount);
        _flyToPurse = () => StorePacks.Fly(currency, amount, placement, heldBack, null);
        var text = string.Format(CultureInfo.InvariantCulture, description, shardData.GetDisplayName(),
            UILocalizationSettings.main.GetCurrencyString(currency), amount);
        Setup(title, text, new ConversionResult(
            held, new(ServiceLocator.instance.GetService<ShardService>()!.GetShard(shardData)!), amount, new(currency)));
    }

    // However the dialog closes, the HUD counts what it has held back.
    public override void OnClosed(DialogBase dialog)
    {
        _flyToPurse?.Invoke();
        _flyToPurse = null;
        base.OnClosed(dialog);
    }
}
