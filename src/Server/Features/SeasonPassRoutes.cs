namespace Gildenrow.Server;

/// <summary>The monthly pass.</summary>
static class SeasonPassRoutes
{
    public static Feature feature => new();
}
