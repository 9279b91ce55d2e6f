namespace Gildenrow;

/// <summary>Supplies the player's stats for events; "id" and "level" are always among them.</summary>
public interface IVantryUserData
{
    Dictionary<string, object?> GetUserStats();
}
