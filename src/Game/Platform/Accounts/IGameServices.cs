namespace Gildenrow;

/// <summary>The player's account outside the game, and its achievements. An error is a text for the log; none means success.</summary>
public interface IGameServices
{
    /// <summary>Tells how a sign-in goes, with the error when it has failed.</summary>
    event Action<SignInStatus, string?>? onStatusChanged;

    bool isAuthenticated { get; }
    LocalPlayer? localPlayer { get; }

    /// <summary>What opens the account on another device; none while signed out.</summary>
    string? accountCode { get; }

    void Authenticate();
    void SignOut();
    void LoadAchievements(Action<IReadOnlyList<AchievementProgress>, string?> onComplete);
    void ReportProgress(string id, double percentage, Action<string?> onComplete);
    void ShowAchievements();
}
