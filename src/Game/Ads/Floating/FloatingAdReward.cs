namespace Gildenrow;

/// <summary>What one catch of the floating ad pays, drawn by weight.</summary>
public sealed class FloatingAdReward
{
    const double CashWithoutIncome = 1000;

    readonly double _amount;

    public FloatingAdReward(RewardSettings settings)
    {
        var total = settings.idle.weight + settings.soft.weight + settings.hard.weight;
        var roll = Chance.Range(0, total);
        (currency, var drawn) = roll >= total - settings.hard.weight ? (UserData.Currency.DazeVodaz, settings.hard)
            : roll >= total - settings.hard.weight - settings.soft.weight ? (UserData.Currency.Liquor, settings.soft)
            : (UserData.Currency.Cash, settings.idle);
        _amount = currency == UserData.Currency.Cash ? IncomeOf(drawn.rewardedAmount) : drawn.rewardedAmount;
        (adMultiplier, adChance) = (drawn.adMultiplier, drawn.adOfferChance);
    }

    public UserData.Currency currency { get; }

    /// <summary>The content in which the ad was caught; the reward goes to that content's balance.</summary>
    public UserData.Content content { get; } = UserDataService.instance.contentMode;

    public float adMultiplier { get; }

    /// <summary>The chance of an ad offer, in percent.</summary>
    public float adChance { get; }

    public bool adOffered { get; set; }
    public bool adWatched { get; set; }

    /// <summary>The amount to pay, multiplied once the ad was watched.</summary>
    public double amount => adWatched ? _amount * adMultiplier : _amount;

    public LootType? GetLootType() => CurrencyKind.Of(currency).loot();

    static double IncomeOf(float seconds)
    {
        var player = UserData.current!;
        var perSecond = player.cashPerSecond > 0 ? player.cashPerSecond : player.HighestBusinessIdleCurrencyPerSecond();
        return perSecond > 0 ? perSecond * seconds : CashWithoutIncome;
    }
}
