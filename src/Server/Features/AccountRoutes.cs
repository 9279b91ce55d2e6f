namespace Gildenrow.Server;

/// <summary>Accounts that lead from several devices to one street.</summary>
static class AccountRoutes
{
    public static Feature feature => new();
}
