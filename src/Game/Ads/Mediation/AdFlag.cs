namespace Gildenrow;

/// <summary>The switches by which ads are turned on from afar.</summary>
static class AdFlag
{
    /// <summary>A value of a server's reply. Anything but a true boolean is off.</summary>
    public static bool IsOn(JsonData? json) => json is { kind: JsonKind.Boolean } && (bool)json;

    public static void ReportGroup(Settings settings) => Vantry.Instance.SendEvent(
        new ABTestEvent(settings.name, string.IsNullOrEmpty(settings.abTestGroupName) ? "Control" : settings.abTestGroupName));
}
