using System.Globalization;

namespace Gildenrow;

/// <summary>The top of the account's part of the save.</summary>
public sealed class User : GSObject, IVantryUserData
{
    string? _playerId;

    public bool isNew { get => GetProperty(true, "isNew"); set => SetProperty(value, "isNew"); }

    /// <summary>How far the clock has gone back since it fell by years, as with an empty battery.</summary>
    public double secondsSetBack { get => GetProperty(0d, "secondsSetBack"); set => SetProperty(value, "secondsSetBack"); }

    public string email { get => GetProperty("", "email"); set => SetProperty(value, "email"); }
    // Read very often: the direct lookup comes first because GetProperty's lambda allocates.
    public UserData userData => data.GetValueOrDefault("userData") as UserData ?? GetProperty(() => new UserData(this), "userData");

    public string playerId => _playerId ??= PlayerID.GetPlayerID();
    public bool purchased { get; private set; }

    public void SetPurchased(bool purchased) => this.purchased = purchased;

    public Dictionary<string, object?> GetUserStats()
    {
        var cash = ZRWVantryEvent.SplitDoubleIntoComponents(userData.permanentUserDataProgress?.cash ?? 0, out var magnitude);
        return new()
        {
            ["id"] = GenericStore.instance.uid ?? "",
            ["level"] = userData.permanentSeasonNumber,
            ["cashAmount"] = cash.ToString("F3", CultureInfo.InvariantCulture),
            ["assetVersion"] = BaseGameController.assetVersion ?? "",
            ["cashMagnitude"] = magnitude,
            ["facebookId"] = userData.facebookConnectState.facebookAppId,
        };
    }
}
