namespace Gildenrow;

/// <summary>The simulator's daily players. They lie in the application's bundle, so a name is checked before anything loads.</summary>
public sealed class PlayerHabits : DataAsset
{
    public const string ASSET_NAME = "PlayerHabits";

    public List<PlayerHabit> players = [];

    public static List<PlayerHabit> all => Resources.Load<PlayerHabits>(ASSET_NAME)?.players ?? [];

    public static PlayerHabit? Find(string name) => all.Find(player => player.name == name);
}
