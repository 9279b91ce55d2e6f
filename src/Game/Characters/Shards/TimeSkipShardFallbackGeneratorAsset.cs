/*
 * Tells which currency, and how much of it, a surplus time-skip shard is worth.
 * ShardService.TellOfOverflow asks for it by card and hands the answer to the exchange dialog.
 */
namespace Gildenrow;

/// <summary>The currency paid for each time-skip shard beyond the wallet's limit.</summary>
public class TimeSkipShardFallback
{
    AssetReferenceTimeSkipCardData _timeSkipCardData = new();
    UserData.Currency _currencyToConvertTo;
    int _amountOfCurrencyToGain;

    public AssetReferenceTimeSkipCardData timeSkipCardData => _timeSkipCardData;
    public UserData.Currency currencyToConvertTo => _currencyToConvertTo;
    public int amountOfCurrencyToGain => _amountOfCurrencyToGain;
}

public class TimeSkipShardFallbackGeneratorAsset : DataAsset
{
    List<TimeSkipShardFallback> _fallbacks = [];
    TimeSkipShardFallback _defaultFallback = new();

    Dictionary<string, TimeSkipShardFallback>? _byCardName;

    public TimeSkipShardFallback GetFallbackForShardType(string timeSkipCardName)
    {
        // Built on the first call and then kept, so later changes to the list go unnoticed.
        // Entries without a card asset are left out, and two entries for the same card name throw.
        _byCardName ??= _fallbacks.Where(fallback => fallback.timeSkipCardData.asset != null)
            .ToDictionary(fallback => fallback.timeSkipCardData.asset!.name);
        // A card without an entry of its own gets the default.
        return _byCardName.GetValueOrDefault(timeSkipCardName, _defaultFallback);
    }
}
