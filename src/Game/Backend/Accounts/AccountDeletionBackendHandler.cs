namespace Gildenrow;

/// <summary>Asks the server to delete the account, and how far it is.</summary>
public static class AccountDeletionBackendHandler
{
    const string Tag = "#AccountDeletion# ";

    public static void RequestDeletion(Action<JsonData> onComplete, Action<BackendError> onError) =>
        BackendServiceCallManager.instance.RequestAccountDeletion(onComplete, error =>
        {
            Log.Error(Tag + "Backend Response: " + error.type);
            onError(error);
        });

    public static void GetDeletionStatus(Action<AccountDeletionStatus> onComplete, Action<BackendError> onError) =>
        BackendServiceCallManager.instance.RequestAccountDeletionStatus(reply => onComplete(ReadStatus(reply)), onError);

    // A server that doesn't name a known status knows of no deletion: the player must not wait for ever.
    static AccountDeletionStatus ReadStatus(JsonData reply)
    {
        if (reply.ContainsKey("status")
            && Enum.TryParse<AccountDeletionStatus>(reply["status"].ToString(), ignoreCase: true, out var status)
            && Enum.IsDefined(status) && status != AccountDeletionStatus.UNDEFINED)
            return status;
        Log.Error(Tag + "Response data doesn't have status");
        return AccountDeletionStatus.STATUS_UNKNOWN;
    }
}
