using System.Globalization;
using System.Threading;

namespace Gildenrow;

public sealed partial class GenericStore
{
    // The client gives up by itself long before; this only keeps a lost answer from holding the start for ever.
    const double RemoteLoadTimeOutSeconds = 120;

    readonly LegacyLocalStoreService _localLegacyService = new();
    bool _isBegunUnasked;
    DateTime _newestFound;

    /// <summary>The server has a street that gave way to the device's, and may go on elsewhere until the next save.</summary>
    public bool hasTurnedDownServer { get; private set; }

    /// <summary>Completes on the main thread, never inside this call.</summary>
    public void LoadAsync(Action<LoadMethod, GSError?> onComplete, StoreServiceType type = StoreServiceType.Both)
    {
        if (CanLoad(onComplete))
            TaskManager.CreateTask(Load(onComplete, type)).Start();
    }

    /// <summary>For a worker: returns when the load has completed, which it does on the main thread.</summary>
    public void LoadSync(Action<LoadMethod, GSError?> onComplete, StoreServiceType type = StoreServiceType.Both)
    {
        if (!CanLoad(onComplete))
            return;
        if (ThreadUtility.onMainThread)
            throw new InvalidOperationException("The main thread can't wait for a load that it carries out itself.");

        var ended = new ManualResetEventSlim();
        ThreadUtility.QueueOnMainThread(() => TaskManager.CreateTask(LoadThenWake()).Start());
        ended.Wait();

        // A reset that stops the load wakes the worker as well.
        IEnumerator LoadThenWake()
        {
            try
            {
                yield return Load(onComplete, type);
            }
            finally
            {
                ended.Set();
            }
        }
    }

    bool CanLoad(Action<LoadMethod, GSError?> onComplete)
    {
        if (_isInitialized)
            return true;

        Log.Error(Tag + NotInitialized);
        onComplete(LoadMethod.GAME_SERVICE, new(GSErrorType.LoadFailed, NotInitialized));
        return false;
    }

    /// <summary>Whether the local save has accepted the terms. A tampered save counts as no, and its files are left for the load.</summary>
    public void CheckLocalDataForTos(Action<bool> onAcceptFound)
    {
        if (!_isInitialized || !AreLocalFilesAvailable())
        {
            onAcceptFound(false);
            return;
        }
        foreach (var service in _localServices)
        {
            var copy = LoadLocal(service);
            onAcceptFound(copy.error?.type != GSErrorType.SaveTampered
                && copy.Node(Category.User) is User user && user.userData.HasAcceptedAnyTos());
        }
    }

    IEnumerator Load(Action<LoadMethod, GSError?> onComplete, StoreServiceType type)
    {
        do
            yield return null;
        while (!_writing.IsCompleted);
        NoteOpening();

        var local = new LoadedCopy(null, null);
        if (type.HasFlag(StoreServiceType.Local))
        {
            if (!AreLocalFilesAvailable() && ConvertLegacySave() is { } converted)
            {
                Install(converted);
                onComplete(LoadMethod.GAME_SERVICE, null);
                yield break;
            }
            foreach (var service in _localServices)
                local = LoadLocal(service);
            localDataLastSavedTime = local.hasNodes ? local.lastModified.Ticks.ToString(CultureInfo.InvariantCulture) : "";
        }
        currentSeasonLocalData = local.Node(Category.PermanentProgression) is UserProgressData progress ? progress.seasonIndex : -1;

        var (streetOfFiles, isSessionNew) = (uid, sessionKey.Length == 0);
        var remote = new RemoteAnswer();
        blockRemoteDataSave = !ConnectionTester.isConnected;
        if (!blockRemoteDataSave && type.HasFlag(StoreServiceType.Remote))
            yield return LoadRemote(answer => remote = answer);

        var isAnotherStreet = streetOfFiles.Length > 0 && streetOfFiles != uid;
        var isOverride = remote.copy.root?.data.ContainsKey(BackendServiceCallManager.SERVER_OVERRIDE_KEY) ?? false;
        isSessionNew &= !isAnotherStreet;
        // Once asked, the server takes this device's street for the one that goes on. Who gave way to another computer at home has no
        // session, and goes on there with its files. A common server may have another street.
        var asked = !isChoiceOpen || isOverride ? remote.selection
            : isSessionNew && BackendServiceCallConfiguration.main.isOwnServer ? GSSelectionType.UNKNOWN
            : GSSelectionType.UNDECIDED;
        var selection = SaveSelection.Decide(asked, isSessionNew, local, remote.copy, isOverride);
        if (selection == GSSelectionType.UNDECIDED)
            yield return LetPlayerChoose(remote.copy, local, streetOfFiles, choice => selection = choice);
        if (!blockRemoteDataSave)
            isChoiceOpen = false;

        _isBegunUnasked = type.HasFlag(StoreServiceType.Remote) && blockRemoteDataSave && (local.error != null || local.isBegunUnasked);
        _newestFound = new[] { local.lastModified, remote.copy.lastModified }.Max();
        var takesRemote = selection == GSSelectionType.REMOTE;
        hasTurnedDownServer = !takesRemote && remote.copy.hasNodes && !new Sittings(local).GoOnFrom(new(remote.copy));
        Install(takesRemote ? SaveSelection.TakeRemote(local, remote.copy, isOverride) : local.root ?? new GSObject());
        if (takesRemote && local.hasNodes)
            localFiles?.KeepAside();
        localFiles?.RejectUnreadableFiles();

        var error = local.error ?? remote.copy.error;
        if (!takesRemote && blockRemoteDataSave && userbanned == UserBanInfo.Banned)
            error = new(GSErrorType.UserBanned, "user_banned");
        onComplete(remote.method, error);
    }

    IEnumerator LoadRemote(Action<RemoteAnswer> take)
    {
        var answer = new RemoteAnswer();
        foreach (var service in _remoteServices)
        {
            answer = new RemoteAnswer();
            answer.Ask(service);
            var deadline = Clock.monotonicSeconds + RemoteLoadTimeOutSeconds;
            while (!answer.hasArrived && Clock.monotonicSeconds < deadline)
                yield return null;
            answer.StopWaiting();
        }
        blockRemoteDataSave = answer.copy.error != null;
        if (answer.copy.error is { type: GSErrorType.UserBanned })
            userbanned = UserBanInfo.Banned;
        take(answer);
    }

    // The uid stays the old street's until the player has chosen, so that a game closed here asks again.
    IEnumerator LetPlayerChoose(LoadedCopy there, LoadedCopy here, string streetOfFiles, Action<GSSelectionType> take)
    {
        (var found, uid) = (uid, streetOfFiles);
        isChoiceOpen = true;
        var choice = GSSelectionType.UNKNOWN;
        askPlayer!(StreetLabel.Of(there), StreetLabel.Of(here), chosen => choice = chosen);
        while (choice == GSSelectionType.UNKNOWN)
            yield return null;
        uid = found;
        take(choice);
    }

    /// <summary>
    /// Introduces a street that was begun without the server: it tells and keeps nothing for whom it doesn't know. Answers false when the
    /// server has another street for this device; the next start lets the player choose. A call that fails answers nothing.
    /// </summary>
    public void MeetServer(Action<bool> onMet)
    {
        foreach (var service in _remoteServices)
            service.Load((_, _, root, error) =>
            {
                if (error != null)
                    return;
                var isNew = !new LoadedCopy(root, null).hasNodes;
                if (isNew)
                    blockRemoteDataSave = _isBegunUnasked = false;
                else
                    uid = sessionKey = "";
                onMet(isNew);
            });
    }

    GSObject? ConvertLegacySave()
    {
        GSObject? root = null;
        _localLegacyService.Load((found, error) =>
        {
            root = found;
            if (error != null)
                Log.Error(Tag + error.message);
        });
        try
        {
            if (UserDataLegacy.In(root) is not { } old)
                return null;

            var converted = new GSObject();
            converted.data["user"] = old.GenerateUser();
            converted.data["progress"] = old.GeneratePermanentProgressData();
            return converted;
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            return null;
        }
    }

    static LoadedCopy LoadLocal(IStoreService service)
    {
        var copy = new LoadedCopy(null, null);
        try
        {
            service.Load((_, _, root, error) => copy = new(root, error));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            copy = new(null, new(GSErrorType.LoadFailed, exception.Message));
        }
        return copy;
    }

    void Install(GSObject root)
    {
        foreach (var category in categories)
        {
            if (Get(root, category) is not { } node)
                continue;
            node.data.Remove(BackendServiceCallManager.SERVER_OVERRIDE_KEY);
            node.data.Remove(LoadedCopy.BegunUnasked);
            root.data[GetRootNodeNameByCategory(category)!] = node;
        }
        data = root;
        (_earlierSittings, _playedSince) = (new(new LoadedCopy(root, null)), FrameTime.unscaledNowExact);
        ConvertOldDates();
        FollowClock();
        foreach (var item in root.GetAllGSObjects())
        {
            try
            {
                item.AfterLoad();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    /// <summary>The server's side of one load.</summary>
    sealed class RemoteAnswer
    {
        public LoadedCopy copy { get; private set; } = new(null, null);
        public GSSelectionType selection { get; private set; } = GSSelectionType.UNKNOWN;
        public LoadMethod method { get; private set; } = LoadMethod.GAME_SERVICE;
        public bool hasArrived { get; private set; }

        public void Ask(IStoreService service)
        {
            try
            {
                service.Load(Take);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
                Take(GSSelectionType.UNKNOWN, LoadMethod.GAME_SERVICE, null, new(GSErrorType.LoadFailed, exception.Message));
            }
        }

        public void StopWaiting() =>
            Take(GSSelectionType.UNKNOWN, LoadMethod.GAME_SERVICE, null, new(GSErrorType.LoadFailed, "The server didn't answer in time."));

        // Only the first answer counts: by the time of a late one the game is running.
        void Take(GSSelectionType selection, LoadMethod method, GSObject? root, GSError? error)
        {
            if (hasArrived)
                return;

            (this.selection, this.method, copy, hasArrived) = (selection, method, new(root, error), true);
        }
    }
}
