namespace Gildenrow.Server;

/// <summary>What the studio switches while the server runs.</summary>
static class Flags
{
    public const string Maintenance = "maintenance", OldestGame = "oldest-game", Reboots = "reboots";
}
