namespace Gildenrow.Tests.Together;

/// <summary>Daze coins, and the cider of the town.</summary>
public readonly record struct Money(double coins = 0, double cider = 0)
{
    public static Money operator +(Money left, Money right) => new(left.coins + right.coins, left.cider + right.cider);
    public static Money operator -(Money money) => new(-money.coins, -money.cider);

    public static Money Sum(IEnumerable<Money> all) => all.Aggregate(new Money(), static (sum, next) => sum + next);

    /// <summary>What is left for the town when this is paid at the fair, where cider is punch.</summary>
    public Money AtTheFair() => this with { cider = 0 };

    public override string ToString() => $"{coins + 0} coins, {cider + 0} cider";
}
