namespace Gildenrow;

/// <summary>How the map, the store's banner, the dialogs and the till's handler talk about subscriptions.</summary>
public static class SubscriptionEvents
{
    /// <summary>Asks for the dialog of a collector that comes with a subscription.</summary>
    public static Action<RepeaterData, SubscriptionDialogStructure>? onMapSubscriptionClicked;
}
