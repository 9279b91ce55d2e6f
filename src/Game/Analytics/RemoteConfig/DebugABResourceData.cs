namespace Gildenrow;

/// <summary>A colour under test that changes nothing in the game: it shows which group a player is in.</summary>
public sealed class DebugABResourceData(string resourceName, Colour defaultColour)
    : AbstractABResourceData<DebugABResource>(ABTestingConstants.DEBUG_RESOURCE_ID_FORMAT, resourceName)
{
    public override DebugABResource GetResource() =>
        new(ABTestingService.GetColourValue(resourceId, ABTestingConstants.DEBUG_COLOUR_ATTRIBUTE, defaultColour));
}
