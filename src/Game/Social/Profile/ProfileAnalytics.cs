namespace Gildenrow;

static class ProfileAnalytics
{
    /// <summary>"main" in the event and the event's id in town: the analytics expect it this way round.</summary>
    public static string contentSource =>
        UserDataService.current?.contentMode == UserData.Content.TimeLimitedEvent
            ? "main" : DataManager.instance.scheduledEventData?.eventID ?? "";

    public static void Send(string action) => Send(action, contentSource);
    public static void Send(string action, string source) => Vantry.Instance.SendEvent(new ZRWActionEvent(action, source));
    public static void SendClosed(string action, int avatarViews) => Send(action, $"{contentSource},avatar views:{avatarViews}");
}
