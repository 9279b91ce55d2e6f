namespace Gildenrow;

/// <summary>The settings in which the kinds of repeater slot differ.</summary>
/// <param name="infoDialog">Opened by the info button; none where the place itself answers it.</param>
/// <param name="keepsInfo">The info button also stands there while the player has no such repeater.</param>
public sealed record RepeaterPlace(string? infoDialog, bool isCollectHeard, bool keepsInfo, string source,
    Func<RepeaterData, string> subSource, Func<RepeaterData, string> itemType, Func<RepeaterData, string> currencyItemName)
{
    public static readonly RepeaterPlace Figure = new("UpgradeCharacterCardDialogScroll", false, false, "Repeater",
        static data => data.name, static _ => "repeater", static data => data.name);

    public static readonly RepeaterPlace Slot = Figure with { isCollectHeard = true };

    public static readonly RepeaterPlace Subscription = new(null, true, true, "Subscription",
        static _ => ServiceLocator.instance.GetService<SubscriptionPurchaseFulfillmentHandler>()?.initialSubscriptionOrderID ?? "",
        static data => data.name, static data => data.displayName);
}
