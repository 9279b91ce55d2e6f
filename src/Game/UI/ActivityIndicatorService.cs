/*
 * Tracks running activities by id and keeps one blocking dialog up while there are any. The first
 * activity has the dialog loaded, after which the server is asked for its time; the answer, good
 * or bad, goes to the waiting callbacks. An activity that starts while others run is told at once
 * that the indicator is shown. EndActivity closes the dialog after the last one.
 */
namespace Gildenrow;

/// <summary>Anything that blocks the interface while it runs.</summary>
public interface IActivity
{
    int activityId { get; }
}

public delegate void ActivityShowDelegate();
public delegate void ActivityErrorDelegate();

public interface IActivityIndicatorService : IServiceBase
{
    bool hasRunningActivities { get; }
    void StartActivity(IActivity activity, ActivityShowDelegate onIndicatorShown, ActivityErrorDelegate onIndicatorError);
    void EndActivity(IActivity activity);
}

/// <summary>Blocks the interface while activities run, and lets the first one begin once the server answers.</summary>
public sealed class ActivityIndicatorService : IActivityIndicatorService
{
    sealed record Waiting(int activityId, ActivityShowDelegate onShown, ActivityErrorDelegate onError);

    readonly Dictionary<int, IActivity> activities = [];
    readonly List<Waiting> _waiting = [];
    ActivityIndicatorDialog? activityIndicatorDialog;
    bool isCurrentlyLoadingDialog;

    public bool hasRunningActivities => activities.Count > 0;
    public bool isInitialized => true;

    public void Initialize() { }

    public void StartActivity(IActivity activity, ActivityShowDelegate onIndicatorShown, ActivityErrorDelegate onIndicatorError)
    {
        // A second start under a running id is dropped, and neither of its callbacks is called.
        if (activities.ContainsKey(activity.activityId))
            return;
        // Read before the Add, after which it would be false every time.
        var isFirst = !hasRunningActivities;
        activities.Add(activity.activityId, activity);
        if (!isFirst)
        {
            onIndicatorShown();
            return;
        }
        _waiting.Add(new(activity.activityId, onIndicatorShown, onIndicatorError));
        // A load can still be under way for an earlier activity that has already ended; the new
        // one waits for that same dialog.
        if (isCurrentlyLoadingDialog)
            return;
        isCurrentlyLoadingDialog = true;
        ScreenManager.instance.ShowDialogAsync<ActivityIndicatorDialog>("ActivityIndicatorDialog", true, false, HandleDialogReady,
            onNotShown: () =>
            {
                // Reset before the callbacks, so that one which ends its activity and starts
                // another can ask for the dialog again.
                isCurrentlyLoadingDialog = false;
                Answer(waiting => waiting.onError());
            });
    }

    void HandleDialogReady(ActivityIndicatorDialog dialog)
    {
        isCurrentlyLoadingDialog = false;
        // The last activity may have ended while the dialog was loading.
        if (!hasRunningActivities)
        {
            dialog.Close();
            return;
        }
        activityIndicatorDialog = dialog;
        BackendServiceCallManager.instance.GetServerTime(BaseGameController.current?.user?.playerId ?? "",
            _ => Answer(waiting => waiting.onShown()),
            _ => Answer(waiting => waiting.onError()));
    }

    void Answer(Action<Waiting> tell)
    {
        // Copied and cleared first, because a callback may start or end activities and so change
        // _waiting during the loop.
        var told = _waiting.ToArray();
        _waiting.Clear();
        foreach (var waiting in told)
            tell(waiting);
    }

    public void EndActivity(IActivity activity)
    {
        if (!activities.Remove(activity.activityId))
            return;
        // An activity that ends while it still waits for the server must not be started later.
        _waiting.RemoveAll(waiting => waiting.activityId == activity.activityId);
        if (hasRunningActivities)
            return;
        // Still null while the dialog loads; HandleDialogReady closes it in that case.
        activityIndicatorDialog?.Close();
        activityIndicatorDialog = null;
    }
}
