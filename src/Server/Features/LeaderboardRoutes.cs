namespace Gildenrow.Server;

/// <summary>The fair's crews and their ranks.</summary>
static class LeaderboardRoutes
{
    public static Feature feature => new();
}
