namespace Gildenrow;

/// <summary>The server's catalogue of avatars, and the one that the player wears.</summary>
public sealed class AvatarService : ServiceBase
{
    public const string DefaultAvatarId = "Vossler";
    const float FtueDelay = 5;

    PlayerProfileFTUEHandler? _ftueHandler;
    string _equippedAvatarId = "";

    public static AvatarService instance => InScene<AvatarService>.instance;
    public static AvatarService? current => InScene<AvatarService>.current;

    public event Action<AvatarData?>? OnEquippedAvatarChanged;
    public event Action<List<AvatarData>>? OnAvatarListUpdated;

    /// <summary>In the server's order. Empty until the server has answered.</summary>
    public List<AvatarData> avatarDataList { get; } = [];

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(AvatarService));
        StartRoutine(StartUp());
    }

    IEnumerator StartUp()
    {
        while (DataManager.instance is not { isInitialized: true })
            yield return null;
        base.Initialize();
        while (UserData.current == null)
            yield return null;
        if (!UserData.current.hasSeenPlayerProfileFTUE)
            (_ftueHandler = new(this)).InitializeFTUE(FtueDelay);

        // The server answers only players that have a uid.
        while (!ConnectionTester.isConnected || string.IsNullOrEmpty(GenericStore.instance.uid))
            yield return null;
        AvatarUnlocker.instance.OnBackendUnlockCompleted += HandleAvatarUnlockedOnBackend;
        FetchAvatarList();
        new NameChanger().FinishOpenChange();
    }

    protected override void OnDestroyed()
    {
        AvatarUnlocker.instance.OnBackendUnlockCompleted -= HandleAvatarUnlockedOnBackend;
        _ftueHandler?.Destroy();
    }

    public AvatarData? GetAvatarData(string avatarId) => avatarDataList.Find(avatar => avatar.avatarId == avatarId);
    public AvatarData? GetAvatarDataByURL(string url) =>
        avatarDataList.Find(avatar => avatar.GetURL() == url) ?? GetAvatarData(DefaultAvatarId);
    public List<AvatarData> GetAllAvatarDatas() => avatarDataList;
    public List<AvatarData> GetUnlockedAvatarDatas() => avatarDataList.FindAll(static avatar => avatar.IsUnlocked());
    public (int unlocked, int total) GetUnlockedAvatarCount() => (GetUnlockedAvatarDatas().Count, avatarDataList.Count);
    public bool HasUnseenAvatars() => GetUnlockedAvatarDatas().Exists(static avatar => !avatar.HasBeenSeen());

    /// <summary>
    /// Rewards may come before the catalogue, or be paid without the server, and must not lose their avatar.
    /// Until the catalogue is there, the last list that the device has seen stands in, or else the bare id.
    /// </summary>
    public AvatarData? GetAvatarForReward(string avatarId) => avatarDataList.Count > 0
        ? GetAvatarData(avatarId)
        : new AvatarData(AvatarFiles.ReadList().FirstOrDefault(known => known.avatarId == avatarId,
            new(avatarId, "", $"avatars/{avatarId}.png", AvatarData.DefaultBackground, tier: 1, isLocked: true, shouldDisplay: true)));

    public string GetEquippedAvatarId() => _equippedAvatarId;

    public AvatarData? GetEquippedAvatarData()
    {
        if (_equippedAvatarId == "")
            _equippedAvatarId = DefaultAvatarId;
        return GetAvatarData(_equippedAvatarId);
    }

    /// <summary>Takes effect when the server has agreed.</summary>
    public void SetEquippedAvatar(string avatarId)
    {
        if (avatarId == _equippedAvatarId)
        {
            ConcludePick();
            return;
        }
        GlobalLeaderboardService.SetUserAvatarId(avatarId, _ =>
        {
            ConcludePick();
            Equip(avatarId);
        }, error =>
        {
            // After any other failure the server is asked again at the next start.
            if (error.type != BackendError.BackendErrorTypeKey.AVATAR_UNAVAILABLE)
                return;
            ConcludePick();
            Log.Error($"#Avatars# Tried to set avatar to {avatarId} but it does not exist on backend: {error.type}");
        });
    }

    static void ConcludePick() => UserData.current?.openAvatar = "";

    void Equip(string avatarId)
    {
        _equippedAvatarId = avatarId;
        OnEquippedAvatarChanged?.Invoke(GetAvatarData(avatarId));
    }

    void HandleAvatarUnlockedOnBackend(AvatarData avatar) => FetchAvatarList();

    void FetchAvatarList() => GlobalLeaderboardService.FetchLeaderboardAvatarList(HandleAvatarListReceived);

    internal void HandleAvatarListReceived(JsonData reply)
    {
        AvatarParser.ParseData(reply, listed =>
        {
            AvatarFiles.KeepList(reply);
            HandleAvatarListParsed(listed);
        }, HandleEquippedAvatarParsed, null);
        // The last game was closed, or the server was gone, before the pick was answered.
        if (UserData.current is { openAvatar: { Length: > 0 } picked })
            SetEquippedAvatar(picked);
    }

    // Known avatars stay the objects they are, with their pictures.
    void HandleAvatarListParsed(List<AvatarResponseData> listed)
    {
        var merged = listed.DistinctBy(static entry => entry.avatarId)
            .Select(entry => GetAvatarData(entry.avatarId) ?? Make(entry)).ToList();
        avatarDataList.Clear();
        avatarDataList.AddRange(merged);
        OnAvatarListUpdated?.Invoke(avatarDataList);
    }

    static AvatarData Make(AvatarResponseData entry)
    {
        var avatar = new AvatarData(entry);
        if (avatar.IsOnlyUnlockedOnClient())
            AvatarUnlocker.instance.UnlockOnBackend(avatar);
        return avatar;
    }

    void HandleEquippedAvatarParsed(string avatarId)
    {
        if (avatarId != _equippedAvatarId)
            Equip(GetAvatarData(avatarId) != null ? avatarId : DefaultAvatarId);
    }
}
