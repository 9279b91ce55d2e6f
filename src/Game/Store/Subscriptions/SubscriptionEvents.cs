namespace Gildenrow;

public static class SubscriptionEvents
{
    /// <summary>Asks for the dialog of a collector that comes with a subscription.</summary>
    public static Action<RepeaterData, SubscriptionDialogStructure>? onMapSubscriptionClicked;
}
