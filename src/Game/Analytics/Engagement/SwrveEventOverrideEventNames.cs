namespace Gildenrow;

/// <summary>An engagement event that brings its own names.</summary>
public sealed class SwrveEventOverrideEventNames(SwrveEventType swrveEventType, string[] eventNames)
    : SwrveEvent(swrveEventType, SwrveEventGameMode.AnyMode)
{
    /// <summary>The base name, then the base name with each of the numbers.</summary>
    public static SwrveEventOverrideEventNames Numbered(SwrveEventType type, IEnumerable<int> numbers)
    {
        var baseName = SwrveEventUtility.GetBaseEventName(type);
        return new(type, [baseName, .. numbers.Select(number => baseName + SwrveEventUtility.GetSubtypeSuffix(number))]);
    }

    public override string[] GetEventNames() => eventNames;
}
