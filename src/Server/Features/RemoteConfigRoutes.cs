namespace Gildenrow.Server;

/// <summary>Remote settings and experiments.</summary>
static class RemoteConfigRoutes
{
    public static Feature feature => new();
}
