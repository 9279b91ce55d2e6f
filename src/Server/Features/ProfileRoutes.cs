namespace Gildenrow.Server;

/// <summary>Names, avatars and stats.</summary>
static class ProfileRoutes
{
    public static Feature feature => new();
}
