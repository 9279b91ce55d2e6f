/*
 * Gives shards, or cards when the current user can't take those shards any more. The choice is
 * made on the first use of fallback, which isValid, Give, the icon and the text share, so they
 * agree once a card credit exists. Initialize has to come first: with an empty shard type there is
 * neither a fallback nor a valid credit.
 */
namespace Gildenrow;

/// <summary>A credit of shards. If their character is unlocked already, it gives that character's cards instead.</summary>
public sealed class ShardCredit : Credit
{
    string _shardType = "";
    int _amount;
    CardCredit? _fallback;

    static ShardService shards => ServiceLocator.instance.GetService<ShardService>()!;

    public override int priority => 6;
    /// <summary>
    /// The right side counts only without a fallback; otherwise the card credit's answer stands, be
    /// it true or false.
    /// </summary>
    public override bool isValid => fallback?.isValid ?? (_amount > 0 && _shardType.Length > 0 && shards.GetShardData(_shardType) != null);
    public bool useFallbackCardCredit => fallback != null;

    public override void Initialize(JsonData jsonData)
    {
        if ((string)jsonData["shard"] is { Length: > 0 } shardType)
            (_shardType, _amount) = (shardType, (int)jsonData["amount"]);
    }

    public override void Give(UserData userData)
    {
        if (fallback != null)
            fallback.Give(userData);
        else
            userData.shardCurrencies.AddShards(shards.GetShardData(_shardType)!, _amount, true, "Credit", source);
    }

    public override Sprite? GetCreditIcon() => fallback != null ? fallback.GetCreditIcon() : shards.GetShard(_shardType)?.GetDisplayIcon();

    public override string GetCreditText() => fallback?.GetCreditText()
        ?? texts.creditDialogShardAmount.FormatLocalized(shards.GetShard(_shardType)?.GetDisplayName() ?? "", AmountText(_amount));

    // Cached, so that the dialog's row still shows cards after the credit was given.
    CardCredit? fallback => _fallback ??= TryCreateFallbackCardCredit();

    /// <summary>
    /// A null result isn't kept by the property, so the test runs again on the next use and can
    /// come out differently once the user's progress has changed.
    /// </summary>
    CardCredit? TryCreateFallbackCardCredit()
    {
        if (_shardType.Length == 0 || shards.GetShardData(_shardType) is not { } shard
            || shard.CanGiveShard(UserData.current!.currentUserDataProgress))
            return null;
        if (shard is not IAbstractCharacterUnlockShardData { unlockAbstractCharacterData: { } character })
        {
            Log.Exception(new NotImplementedException("Credit Fallback for type shardData not implemented"));
            return null;
        }

        var generator = DataManager.instance.coreConfigurationData.leaderboardCrateItemFallbackGenerator!;
        var credit = new CardCredit(UserData.Content.Permanent);
        // The amount is cut down to a whole number: 3.8 becomes 3 cards.
        credit.Initialize(character.GetLegacyCardType(), (int)generator.GetAbstractCharacterUnlockShardFallbackAmount(_amount));
        return credit;
    }
}
