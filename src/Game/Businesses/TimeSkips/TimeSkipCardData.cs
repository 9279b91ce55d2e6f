namespace Gildenrow;

/// <summary>A jump of some hours that the store sells.</summary>
public class TimeSkipCardData : DataAsset
{
    LocalizableString _displayName = new();
    UserData.Currency _purchaseCurrency;
    double _purchasePrice;
    int _timeSkipRewardLength;
    AssetReferenceSprite _iconSprite = new();

    public string dataName => name;
    public LocalizableString displayName => _displayName;
    public UserData.Currency purchaseCurrency => _purchaseCurrency;
    public double purchasePrice => _purchasePrice;

    /// <summary>In hours.</summary>
    public int timeSkipRewardLength => _timeSkipRewardLength;
    public Sprite? displaySprite => _iconSprite.asset;
}

/// <summary>A time skip as it was offered: what it pays is fixed from then on.</summary>
public record struct TimeSkipPurchase(
    TimeSkipCardData timeSkipCardData, ITimeSkipShardData? timeSkipShardData, double timeSkipRewardAmount);

/// <summary>A time skip on the store's shelf, with the shards that pay for it.</summary>
public record struct TimeSkipStoreDisplayData(
    TimeSkipCardData timeSkipCardData, ITimeSkipShardData? timeSkipShardData, ShardCurrency shardCurrency);
