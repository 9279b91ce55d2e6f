namespace Gildenrow.Server;

/// <summary>The names of the switches that can be set while the server runs.</summary>
static class Flags
{
    public const string Maintenance = "maintenance", OldestGame = "oldest-game", Reboots = "reboots";
}
