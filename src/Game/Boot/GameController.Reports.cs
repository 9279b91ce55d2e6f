using System.Globalization;

namespace Gildenrow;

// The game's analytics set-up, and the handlers for keys of the server's replies.
public sealed partial class GameController
{
    bool _userDataReceived, _purchaseDataReceived;

    void SetupVantry()
    {
        var config = buildSettings.GetVantryConfig();
        var vantry = Vantry.Instance;
        var wasInitialized = vantry.Initialized;
        config.onBeforeSendEvent += OnBeforeSendVantryEvent;
        // Events wait while there is no uid, since the server couldn't attribute the cached ones. After a reset they also wait until
        // the save has loaded, because the account may have changed.
        vantry.deferSendingEvents = GenericStore.instance.uid.Length == 0 || vantry.deferSendingEvents && user == null;
        vantry.Setup(config, user ?? (IVantryUserData)new MinimalVantryUser());
        if (wasInitialized)
            return;
        // Without an app id and a secret the logger could send nothing, and its cache would only grow.
        if (config.isComplete)
            vantry.AddLogger<VantryLogger>();
        vantry.AddLogger<FirebaseAnalyticsLogger>();
    }

    // Until the save has loaded, only the records of a player who had no id yet get one.
    void OnBeforeSendVantryEvent(Dictionary<string, object> eventData)
    {
        if (eventData.GetValueOrDefault("user") is Dictionary<string, object?> stats
            && (user != null || stats.GetValueOrDefault("id") is ""))
            stats["id"] = GenericStore.instance.uid;
    }

    /// <summary>One milestone of the start, with the milliseconds since the game was opened.</summary>
    public static void LogLoadFlowVantryEvent(string actionName) => Vantry.Instance.SendEvent(
        new ZRWActionEvent(actionName, ((int)(FrameTime.unscaledNow * 1000)).ToString(CultureInfo.InvariantCulture)));

    void ReportLoadedUser()
    {
        LogLoadFlowVantryEvent("userDataLoaded");
        SetupVantry();
        var vantry = Vantry.Instance;
        if (user!.isNew)
            vantry.SendEvent(new InstallEvent(InstallEvent.InstallType.New, "organic", "organic"));
        foreach (var name in _newGSObjects)
            vantry.SendEvent(new ZRWActionEvent("createSaveData", name));
        _newGSObjects.Clear();
        BeginSession();
        StartRoutine(SendUserDetailsToVantry());
        ReportAccountSwitch();
    }

    // The "!" after previousUID marks the switch as reported.
    static void ReportAccountSwitch()
    {
        var previous = GenericStore.instance.previousUID;
        if (previous.Length == 0 || previous.Contains('!'))
            return;
        Vantry.Instance.SendEvent(new ZRWActionEvent("AccountLink", previous));
        GenericStore.instance.previousUID = previous + "!";
    }

    IEnumerator SendUserDetailsToVantry()
    {
        while (Preloader.current is { isDoneCachingAdvertisingId: false })
            yield return null;
        Vantry.Instance.SendEvent(new UserDetailsEvent(user!.userData.facebookConnectState.facebookAppId, PlayerID.GetAdvertisingID()));
    }

    void AddReplyHandlers()
    {
        var backend = BackendServiceCallManager.instance;
        backend.AddAuxiliaryDataHandler("user", OnUserDataReceived);
        backend.AddAuxiliaryDataHandler("purchased", OnPurchasedDataReceived);
        backend.AddAuxiliaryDataHandler("showBannerAds", BannerAdController.instance.UpdateData);
        backend.AddAuxiliaryDataHandler("showInterstitialAdsMain", InterstitialAdsController.instance.UpdateInterstitialAdsDataMain);
        backend.AddAuxiliaryDataHandler("showInterstitialAdsEvent", InterstitialAdsController.instance.UpdateInterstitialAdsDataEvent);
    }

    void OnUserDataReceived(JsonData json)
    {
        if (_userDataReceived)
            return;
        _userDataReceived = true;
        BackendServiceCallManager.instance.AddAuxiliaryDataHandler(BackendServiceCallManager.SERVER_OVERRIDE_KEY, OnUserDataOverride);
        if (json.ContainsKey("uid"))
            StartRoutine(WhenUserLoaded(ReleaseEvents(json["uid"].ToString())));
    }

    void OnPurchasedDataReceived(JsonData json)
    {
        if (_purchaseDataReceived)
            return;
        _purchaseDataReceived = true;
        var hasPurchased = bool.TryParse(json.ToString(), out var value) && value;
        StartRoutine(WhenUserLoaded(SetPurchased(hasPurchased)));
    }

    IEnumerator WhenUserLoaded(IEnumerator then)
    {
        do
            yield return new WaitSeconds(1);
        while (user == null);
        yield return then;
    }

    IEnumerator SetPurchased(bool hasPurchased)
    {
        user!.SetPurchased(hasPurchased);
        yield break;
    }

    static IEnumerator ReleaseEvents(string uid)
    {
        Vantry.Instance.deferSendingEvents = false;
        while (!DataManager.instance.isInitialized)
            yield return null;
        TrySendABTestEvent(uid);
    }

    static void TrySendABTestEvent(string uid)
    {
        if (player.dazeVodazTestGroup.Length == 0
            && long.TryParse(uid, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number))
            player.dazeVodazTestGroup = number % 2 == 0 ? "B" : "A";
        var test = DataManager.instance.storeConfigurationData.hardCurrencyAbTestName;
        if (player.dazeVodazTestGroup.Length == 0 || string.IsNullOrEmpty(test) || test == player.dazeVodazTestName)
            return;
        player.dazeVodazTestName = test;
        Vantry.Instance.SendEvent(new ABTestEvent(test, player.dazeVodazTestGroup));
    }

    // The save was replaced on the server, so this game is out of date and must stop.
    static void OnUserDataOverride(JsonData json)
    {
        if (json.kind == JsonKind.String && EarlyTexts.main is var texts)
            StopGame(texts.saveReplacedTitle, texts.saveReplacedContent, texts.okButton, QuitGame);
    }

    void PromptMassRebootGame()
    {
        SafeForDialogSequenceService.instance.QueueSequence(new SafeForDialogSequenceData(null, ScreenID.Map, end =>
            ShowMessage(texts => (texts.reloadGameTitle, texts.massRebootForcedMessage, texts.reloadButton), hideCancel: true, () =>
            {
                end();
                instance.ResetGame();
            }), nameof(PromptMassRebootGame)));
    }
}
