/*
 * Keeps one reward as saved properties. OfferwallTapjoy recognizes a claimed one by id and
 * timestamp together.
 */
namespace Gildenrow;

/// <summary>Coins for something done elsewhere.</summary>
public sealed class OfferwallReward : GSObject
{
    public string id { get => GetProperty("", "id"); set => SetProperty(value, "id"); }
    public int amount { get => GetProperty(0, "amount"); set => SetProperty(value, "amount"); }
    public int timestamp { get => GetProperty(0, "timestamp"); set => SetProperty(value, "timestamp"); }
}
