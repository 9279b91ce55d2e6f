namespace Gildenrow.Server;

/// <summary>The offers page and the coins earned there.</summary>
static class OfferwallRoutes
{
    public static Feature feature => new();
}
