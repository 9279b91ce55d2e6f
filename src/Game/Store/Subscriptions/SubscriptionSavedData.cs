namespace Gildenrow;

/// <summary>One dictionary for each subscription, under its product id.</summary>
public sealed class SubscriptionSavedData : GSObject;
