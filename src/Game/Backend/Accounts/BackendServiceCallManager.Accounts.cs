using Done = System.Action<Quenmark.Core.JsonData>;
using Failed = System.Action<Gildenrow.BackendError>;

namespace Gildenrow;

// The calls of the <see cref="TownRegister"/>: the game's own server keeps its accounts and their achievements.
public sealed partial class BackendServiceCallManager
{
    /// <param name="mustHaveStreet">A code that leads to none is refused. Otherwise it begins an account.</param>
    public void SignInToAccount(string code, Done? onComplete, Failed? onError, bool mustHaveStreet = false) =>
        AskAsDevice(settings.signInRoute, onComplete, onError, new() { ["code"] = code, ["mustHaveStreet"] = mustHaveStreet.ToString() });

    public void SignOutOfAccount(Done? onComplete, Failed? onError) => AskAsDevice(settings.signOutRoute, onComplete, onError, []);

    public void GetAchievements(string account, Done? onComplete, Failed? onError) =>
        AskAsDevice(settings.getAchievementsRoute, onComplete, onError, new() { [GAME_SERVICE_ID] = account });

    public void AddAchievement(string account, string id, Done? onComplete, Failed? onError) =>
        AskAsDevice(settings.addAchievementRoute, onComplete, onError, new() { [GAME_SERVICE_ID] = account, ["achievementId"] = id });

    void AskAsDevice(string route, Done? onComplete, Failed? onError, Dictionary<string, string> fields) =>
        MakeServiceCall(route, null, onComplete, onError, AddIds(fields, GetDeviceID(), null));
}
