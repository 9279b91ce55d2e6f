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

public sealed class ActivityIndicatorService : IActivityIndicatorService
{
    readonly Dictionary<int, IActivity> _activities = [];

    public bool hasRunningActivities => _activities.Count > 0;
    public bool isInitialized => true;

    public void Initialize() { }

    [Seam("every activity may start at once; no indicator is shown")]
    public void StartActivity(IActivity activity, ActivityShowDelegate onIndicatorShown, ActivityErrorDelegate onIndicatorError)
    {
        if (_activities.TryAdd(activity.activityId, activity))
            onIndicatorShown();
    }

    public void EndActivity(IActivity activity) => _activities.Remove(activity.activityId);
}
