namespace Gildenrow.Server;

/// <summary>The weekly fair.</summary>
static class EventRoutes
{
    public static Feature feature => new();
}
