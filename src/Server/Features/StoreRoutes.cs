namespace Gildenrow.Server;

/// <summary>What the store asks.</summary>
static class StoreRoutes
{
    public static Feature feature => new();
}
