using System.Globalization;
using System.Threading;
using Worker = System.Threading.Tasks.Task;

namespace Gildenrow;

// The main thread takes a snapshot of the saved objects; a worker prints, signs and writes it.
public sealed partial class GenericStore
{
    // All stores share one lock: after a restart within the process, the former store may still be writing the same files.
    static readonly Lock _fileWriting = new();
    long _pictures;
    long _newestWritten;

    // A reset doesn't wait for the writes under way, but the next load does.
    Worker _writing = Worker.CompletedTask;

    // A snapshot to be written. It carries its own store services because a reset empties the lists.
    sealed record Picture(JsonData root, DateTime stamp, long number, long changes, IStoreService[] local, IStoreService[] remote);

    /// <summary>Completes on the main thread; at once when nothing changed.</summary>
    public void SaveAsync(Action<GSError?>? onComplete, StoreServiceType type = StoreServiceType.Both)
    {
        if (TakePicture(type, onComplete) is not { } picture)
            return;

        var holder = Stage.HoldClock();
        var write = Worker.Run(() =>
        {
            using (holder)
                Write(picture, onComplete);
        });
        _writing = _writing.IsCompleted ? write : Worker.WhenAll(_writing, write);
    }

    /// <summary>Returns when the files are written. The server isn't waited for: its answer arrives on this very thread.</summary>
    public void SaveSync(StoreServiceType type)
    {
        if (TakePicture(type & StoreServiceType.Local, null) is { } picture)
            Write(picture, null);
    }

    public void PrepareSave()
    {
        foreach (var item in data!.GetAllGSObjects())
            item.BeforeSave();
    }

    Picture? TakePicture(StoreServiceType type, Action<GSError?>? onComplete)
    {
        if (!_isInitialized)
        {
            Log.Error(Tag + NotInitialized);
            return null;
        }

        var isLocal = type.HasFlag(StoreServiceType.Local) && !blockLocalDataSave && changes > _changesSavedLocally;
        var isRemote = type.HasFlag(StoreServiceType.Remote) && !blockRemoteDataSave && changes > _changesSavedRemotely;
        if (data == null || !(isLocal || isRemote) || BaseGameController.current is { settings.blockSaving: true })
        {
            onComplete?.Invoke(null);
            return null;
        }

        var stamp = Stamp(data);
        PrepareSave();
        return new(Serialize(data), stamp, ++_pictures, changes,
            isLocal ? [.. _localServices] : [], isRemote ? [.. _remoteServices] : []);
    }

    // Each part is read back by itself, so an object that two parts hold has to be written in both.
    static JsonData Serialize(GSObject root)
    {
        var result = JsonData.NewObject();
        foreach (var category in categories)
        {
            if (Get(root, category) is { } node)
                result[GetRootNodeNameByCategory(category)!] = new JSONParser().RootSerialize(node);
        }
        return result;
    }

    // Stamps bypass SetProperty, which would mark the store as changed and cause another save.
    DateTime Stamp(GSObject root)
    {
        // A clock that was set back must not make the newer save look like the older one, nor older than the copy that was turned down:
        // the server would refuse it and hand its own out again, and the device would find its own in the older files.
        var own = new LoadedCopy(root, null).lastModified;
        var newest = own > _newestFound ? own : _newestFound;
        var now = UnixTimerService.SafeNow(true);
        var stamp = now > newest ? now : newest.AddTicks(1);

        foreach (var category in categories)
        {
            if (Get(root, category) is not { } node)
                continue;
            node.data[LAST_MODIFIED] = stamp;
            node.data[InUtc] = true;
            node.data[OPENED_AT] = _openedAt;
            if (category == Category.User)
                node.data[Sittings.Key] = _earlierSittings.With(_openedAt, FrameTime.unscaledNowExact - _playedSince);
            if (_isBegunUnasked)
                node.data[LoadedCopy.BegunUnasked] = true;
            else
                node.data.Remove(LoadedCopy.BegunUnasked);
        }

        if (UserDataService.current is { contentMode: not UserData.Content.None, absence.isMeasured: false }
            && UserData.current?.currentUserDataProgress is { } active)
            active.data["lastActiveTime"] = now;
        return stamp;
    }

    void Write(Picture picture, Action<GSError?>? onComplete)
    {
        GSError? error = null;
        try
        {
            if (IsOvertaken(picture))
            {
                OnMainThread(GiveWay);
                OnMainThread(() => onComplete?.Invoke(new(GSErrorType.SaveFailed, "Another computer has saved since.")));
                return;
            }
            var text = SaveText.Print(picture.root);
            if (picture.local.Length > 0)
                error = SaveLocal(picture, text);
            if (picture.remote.Length > 0)
            {
                SaveRemote(picture, text, remoteError => onComplete?.Invoke(error ?? remoteError));
                return;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            error = new(GSErrorType.SaveFailed, exception.Message);
        }
        OnMainThread(() => onComplete?.Invoke(error));
    }

    GSError? SaveLocal(Picture picture, string text)
    {
        GSError? error = null;
        lock (_fileWriting)
        {
            // Two saves may overtake each other on their way here; the newer one stays.
            if (picture.number < _newestWritten)
                return null;

            foreach (var service in picture.local)
            {
                foreach (var category in categories)
                    service.Save(category, text, result => error ??= result);
            }
            if (error == null)
            {
                _newestWritten = picture.number;
                _localLegacyService.Retire();
            }
        }

        if (error == null)
        {
            OnMainThread(() =>
            {
                _changesSavedLocally = Math.Max(_changesSavedLocally, picture.changes);
                localDataLastSavedTime = picture.stamp.Ticks.ToString(CultureInfo.InvariantCulture);
            });
        }
        return error;
    }

    void SaveRemote(Picture picture, string text, Action<GSError?> onComplete)
    {
        GSError? error = null;
        var waiting = picture.remote.Length;
        foreach (var service in picture.remote)
        {
            service.Save(Category.User, text, result => OnMainThread(() =>
            {
                error ??= result;
                if (--waiting > 0)
                    return;
                if (error == null)
                    _changesSavedRemotely = Math.Max(_changesSavedRemotely, picture.changes);
                onComplete(error);
            }));
        }
    }

    static void OnMainThread(Action action)
    {
        if (ThreadUtility.onMainThread)
            action();
        else
            ThreadUtility.QueueOnMainThread(action);
    }
}
