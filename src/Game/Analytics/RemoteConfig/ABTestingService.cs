namespace Gildenrow;

/// <summary>Reads the values that this player gets of things under test. Nothing is cached: new values count at once.</summary>
public sealed class ABTestingService : ServiceBase, ISwrveFeature
{
    public static ABTestingService instance => InScene<ABTestingService>.instance;
    public static ABTestingService? current => InScene<ABTestingService>.current;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(ABTestingService));
        base.Initialize();
    }

    /// <summary>A/B testing needs no change to the engagement platform's configuration.</summary>
    public void UpdateSwrveConfig(SwrveConfig config) { }

    /// <summary>For bool, int, double and text. The default answers when the player has no such value, or it is of another kind.</summary>
    public static T GetValue<T>(string resourceId, string attributeName, T defaultValue) =>
        SwrveService.platform.GetAttribute(resourceId, attributeName, defaultValue);

    /// <summary>A text that is no colour gives transparent black, not the default.</summary>
    public static Colour GetColourValue(string resourceId, string attributeName, Colour defaultColour) =>
        GetValue(resourceId, attributeName, defaultColour.ToString()) is ['#', ..] text && Colour.TryParse(text, out var colour)
            ? colour : Colour.Clear;
}
