namespace Gildenrow;

/// <summary>What the till knows of a subscription.</summary>
/// <param name="nextDate">When it renews; for a cancelled one, when it ends.</param>
public sealed record SubscriptionInfo(bool isSubscribed, bool isCancelled = false, DateTime nextDate = default);
