namespace Gildenrow;

/// <summary>Speaks for the player before the save has loaded.</summary>
public sealed class MinimalVantryUser : IVantryUserData
{
    public Dictionary<string, object?> GetUserStats() => new()
    {
        ["id"] = PlayerID.GetPlayerID(),
        ["assetVersion"] = BaseGameController.assetVersion,
        ["level"] = 1,
    };
}
