namespace Gildenrow;

/// <summary>Whom the game services know on this device.</summary>
public sealed record LocalPlayer(string id, bool isAuthenticated);
