namespace Gildenrow;

/// <summary>Tells who plays; the figures "id" and "level" are always among the stats.</summary>
public interface IVantryUserData
{
    Dictionary<string, object?> GetUserStats();
}
