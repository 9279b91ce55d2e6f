/*
 * Load requests the save by the player's two IDs and reports through onComplete, with either the
 * parsed object or an error and null for the other. A failed request gives LoadFailed, an
 * unreadable reply UnexpectedFormat.
 */
namespace Gildenrow;

/// <summary>Fetches a save that the server still keeps in the layout of older builds.</summary>
public sealed class LegacyBackendServicesWrapper
{
    public void Load(Action<GSObject?, GSError?> onComplete) => BackendServiceCallManager.instance.LoadLegacyUserData(
        ThreadUtility.RunOnMainThread(PlayerID.GetPlayerID), ThreadUtility.RunOnMainThread(PlayerID.GetAdvertisingID),
        reply =>
        {
            var root = Read(reply);
            onComplete(root, root == null ? new(GSErrorType.UnexpectedFormat, "Can't deserialize response from userData key.") : null);
        },
        failure => onComplete(null, new(GSErrorType.LoadFailed, failure.errorDescription)));

    /// <summary>
    /// Logs an exception and returns null, which Load turns into the error.
    /// </summary>
    static GSObject? Read(JsonData reply)
    {
        try
        {
            return new JSONParser().RootDeserialize(reply["userData"]);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return null;
        }
    }
}
