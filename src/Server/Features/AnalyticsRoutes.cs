namespace Gildenrow.Server;

/// <summary>What the games report.</summary>
static class AnalyticsRoutes
{
    public static Feature feature => new();
}
