/*
 * ChangeUsername takes the price or uses up the free rename, notes the request in the player's
 * data and asks the server. The reply either sets the name or undoes the payment, and both ends
 * clear the note through Conclude. FinishOpenChange sends a request again when its note is still
 * there, with the price noted at that time.
 */
namespace Gildenrow;

/// <summary>Changes the player's name on the server. It takes the price first, and gives it back when the change fails.</summary>
public sealed class NameChanger
{
    const string Source = "Event Profile Name Change", ItemType = "playerprofile";

    readonly UserData _player = UserData.current!;

    /// <summary>
    /// Zero until the free rename has been claimed, so the same flag decides both the price and
    /// what a failure gives back.
    /// </summary>
    public double GetCost() => _player.hasClaimedFTUEFreeRename ? DataManager.instance.coreConfigurationData.UsernameChangeDazecoinCost : 0;

    public void ChangeUsername(string newName, Action? onSuccess, Action<string>? onError)
    {
        var cost = GetCost();
        if (cost > 0)
            UserDataService.instance.RemoveCurrency(UserData.Currency.DazeVodaz, cost, new(Source, itemType: ItemType));
        else
            _player.hasClaimedFTUEFreeRename = true;
        (_player.openRename, _player.openRenameCost) = (newName, cost);
        ProfileAnalytics.Send("ProfileNameChange");
        // The note is written before this, because Conclude clears it when the reply comes.
        Send(newName, cost, onSuccess, onError);
        Save();
    }

    /// <summary>A game that was closed before the server answered asks again: the player gets the name or the coins.</summary>
    public void FinishOpenChange()
    {
        // An empty name means that no change is open. No callbacks are passed, as nobody is
        // waiting for this answer.
        if (_player.openRename != "")
            Send(_player.openRename, _player.openRenameCost, null, null);
    }

    void Send(string newName, double refundPending, Action? onSuccess, Action<string>? onError) =>
        BackendServiceCallManager.instance.SetProfileUsername(newName, _ =>
        {
            _player.playerProfileName = newName;
            Conclude();
            onSuccess?.Invoke();
        }, error =>
        {
            Log.Error($"#NameChanger# Error: {error.type}");
            // Uses the price that was paid, not today's: a change that cost 100 returns 100, and
            // one that cost 0 returns the free rename.
            if (refundPending > 0)
                UserDataService.instance.AddCurrency(UserData.Currency.DazeVodaz, refundPending, new(Source, "refund", ItemType));
            else
                _player.hasClaimedFTUEFreeRename = false;
            Conclude();
            onError?.Invoke("There was a server error. Please try again.");
        });

    void Conclude()
    {
        (_player.openRename, _player.openRenameCost) = ("", 0);
        Save();
    }

    static void Save() => GenericStore.instance.SaveAsync(null, StoreServiceType.Both);
}
