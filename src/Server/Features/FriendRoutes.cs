namespace Gildenrow.Server;

/// <summary>The friends network.</summary>
static class FriendRoutes
{
    public static Feature feature => new();
}
