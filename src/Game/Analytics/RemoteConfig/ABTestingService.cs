namespace Gildenrow;

/// <summary>Reads the values that this player gets of things under test. Nothing is cached: new values count at once.</summary>
public sealed class ABTestingService : ServiceBase, ISwrveFeature
{
    public static ABTestingService instance => InScene<ABTestingService>.instance;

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
        TryParseColour(GetValue(resourceId, attributeName, defaultColour.ToString()), out var colour) ? colour : Colour.Clear;

    /// <summary>"#" and 3, 4, 6 or 8 hexadecimal digits.</summary>
    public static bool TryParseColour(string text, out Colour colour)
    {
        colour = Colour.Clear;
        if (!text.StartsWith('#') || !text.Skip(1).All(char.IsAsciiHexDigit))
            return false;
        var digits = text.Length is 4 or 5 ? string.Concat(text.Skip(1).Select(static digit => $"{digit}{digit}")) : text;
        return Colour.TryParse(digits, out colour);
    }
}
