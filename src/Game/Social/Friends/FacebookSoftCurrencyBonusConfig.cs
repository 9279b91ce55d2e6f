/*
 * Turns a friend count into a bonus, capped and then rounded up: with a maximum of 10 and a rate
 * of 0.5, 7 friends give 4 and 25 give 5.
 */
namespace Gildenrow;

public sealed record FacebookSoftCurrencyBonusConfig
{
    public int maxFriendCount;
    public float friendCountToSoftCurrencyConversionRate;

    public int BonusFor(int friends) => (int)MathF.Ceiling(friendCountToSoftCurrencyConversionRate * Math.Min(maxFriendCount, friends));
}
