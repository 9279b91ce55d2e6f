/*
 * Sends the promo views' events to analytics, choosing names by whether the player is in the
 * permanent town or an event.
 */
namespace Gildenrow;

/// <summary>What the offers' views tell the analytics.</summary>
static class PromoReports
{
    static bool isInTown => UserDataService.instance.contentMode == UserData.Content.Permanent;

    public static void Send(string action, string source) => Vantry.Instance.SendEvent(new ZRWActionEvent(action, source));

    public static void SendView(string inTown, string inEvent, Promo promo) => Send(isInTown ? inTown : inEvent, promo.GetReferenceName());

    public static void SendIfFree(string what, Promo promo)
    {
        // Opening a free promo in town sends "[main] Free Promo Opened"; elsewhere the content's
        // name stands in the brackets, or "event" if there is none.
        var content = isInTown ? "main" : UserData.current!.currentUserDataProgress?.contentName ?? "event";
        if (promo.IsFreePromo())
            Send($"[{content}] Free Promo {what}", promo.GetReferenceName());
    }
}
