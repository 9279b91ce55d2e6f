namespace Gildenrow.Server;

/// <summary>What is due to ring.</summary>
static class PushRoutes
{
    public static Feature feature => new();
}
