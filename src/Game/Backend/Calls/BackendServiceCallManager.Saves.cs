/*
 * Loads and saves the player's data and keeps the session that ties the two together. The reply to
 * LoadUserData puts session key and uid into the store before the caller and the auxiliary
 * handlers see it. SaveUserData adds a pending override confirmation to the fields and clears it
 * once that save is answered.
 */
using System.Globalization;
using Done = System.Action<Quenmark.Core.JsonData>;
using Failed = System.Action<Gildenrow.BackendError>;

namespace Gildenrow;

// The save travels with the player's session: a load opens one, and only the last one opened may save.
public sealed partial class BackendServiceCallManager
{
    public void LoadUserData(UserAuthenticationData userAuthenticationData,
        string lastSavedTimeFromLocalData, int lastSeasonFromLocalData, Done? onComplete, Failed? onError)
    {
        var fields = new Dictionary<string, string>
        {
            ["lastUpdatedTimeStampFromDevice"] = lastSavedTimeFromLocalData,
            ["lastSeasonFromDevice"] = Number(lastSeasonFromLocalData),
        };
        AddCutoffs("Main", DataManager.instance.mainInterstitialAdSettings);
        AddCutoffs("Event", DataManager.instance.eventInterstitialAdSettings);
        var continued = Then(onComplete);
        MakeUserServiceCall(settings.loadUserDataRoute, userAuthenticationData, reply =>
        {
            // Comes first, so that the caller already finds the new session in the store. If it
            // throws, the reply still goes on.
            Safely(() => TakeSession(reply));
            continued(reply);
        }, onError, fields);

        // Both fields are sent in either case, with -1 for no override. With overrideAprl set,
        // lastPurchasedDay 7 and minimumSeason 3 give 7 and 3; without it, or without settings,
        // both are -1.
        void AddCutoffs(string game, InterstitialAdSettings? ads)
        {
            var isOverridden = ads is { overrideAprl: true };
            fields[$"interstitial{game}PurchaseCutoffOverride"] = Number(isOverridden ? ads!.lastPurchasedDay : -1);
            fields[$"interstitial{game}SeasonCutoffOverride"] = Number(isOverridden ? ads!.minimumSeason : -1);
        }
    }

    static void TakeSession(JsonData reply)
    {
        // A reply without a key empties the old one, even when it names no user.
        store.sessionKey = reply.TryGetString(out var key, SESSION_KEY_KEY) ? key! : "";
        if (!reply.ContainsKey(USER_KEY) || !reply[USER_KEY].TryGetNatural(out var number, UID_KEY))
            return;
        var uid = number.ToString(CultureInfo.InvariantCulture);
        // Only a real change is remembered: 12 followed by 15 makes 12 the previous uid, while a
        // first load or the same uid leaves it alone.
        if (store.uid.Length > 0 && store.uid != uid)
            store.previousUID = store.uid;
        store.uid = uid;
    }

    /// <summary>
    /// Takes no session from the reply. One that holds the override key goes to the caller alone,
    /// without the auxiliary handlers.
    /// </summary>
    public void LoadLegacyUserData(string platformID, string advertisingID, Done? onComplete, Failed? onError) =>
        MakeUserServiceCall(settings.loadUserDataRoute, platformID, advertisingID, reply =>
        {
            if (reply.ContainsKey(SERVER_OVERRIDE_KEY))
                onComplete?.Invoke(reply);
            else
                Then(onComplete)(reply);
        }, onError);

    public void SaveUserData(
        UserAuthenticationData userAuthenticationData, Dictionary<string, string> keysValuesDict, Done? onComplete, Failed? onError)
    {
        // Read once, so the reply knows what this save carried. If the save fails, the flag stands
        // and the next save confirms again.
        var confirmsOverride = _sendServerOverrideOnNextSave;
        if (confirmsOverride)
            keysValuesDict[SERVER_OVERRIDE_KEY] = OVERRIDE_COMPLETED;
        var continued = Then(onComplete);
        MakeUserServiceCall(settings.saveUserDataRoute, userAuthenticationData, reply =>
        {
            // Only the save that carried the confirmation settles it.
            if (confirmsOverride)
                _sendServerOverrideOnNextSave = false;
            // Runs after the flag is cleared, so a new request made in the callback isn't lost.
            continued(reply);
        }, onError, keysValuesDict);
    }
}
