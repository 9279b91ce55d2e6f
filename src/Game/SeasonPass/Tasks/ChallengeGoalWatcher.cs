using System.Text.RegularExpressions;

namespace Gildenrow;

/// <summary>Follows the game for one task, as its <see cref="WatcherKind"/> says, and turns what it sees into progress.</summary>
public sealed partial class ChallengeGoalWatcher : IDisposable
{
    readonly ChallengeGoal _goal;
    readonly WatcherKind _kind;
    readonly EventSubscriptions _game = new(), _changes = new();
    Action? _report;
    bool _isListening;

    internal ChallengeGoalWatcher(ChallengeGoal goal, WatcherKind kind) => (_goal, _kind) = (goal, kind);

    internal ChallengeGoalDataSettings data => _goal.GoalData;
    internal double currentQuantity => _goal.GoalProgress.Progress;

    /// <summary>The level that a task for things "at a level" asks for.</summary>
    internal double level => data.SecondaryValues.FirstOrDefault();

    public double GetTargetQuantity() => _kind.isSingleSuccess ? 1 : data.TargetQuantity;
    public bool IsRequirementsMet() => _goal.GoalProgress.State != ChallengeGoalState.Claimed && currentQuantity >= GetTargetQuantity();

    public bool IsTargetContent() => data.TargetContentMode != UserData.Content.None
        && (data.TargetContentMode == UserData.Content.Both || data.TargetContentMode == UserDataService.instance.contentMode);

    public string GetDescription() => Placeholder().Replace(data.Description, match => (match.Value[1] - '0') switch
    {
        0 => SeasonPassUtility.FormatQuantity(_goal, data.TargetQuantity),
        2 => _kind.name?.Invoke(data) ?? "",
        var digit => SeasonPassUtility.FormatQuantity(_goal, data.SecondaryValues.ElementAtOrDefault(digit - 1)),
    });

    public void Setup(Action report)
    {
        if (_goal.GoalProgress.State != ChallengeGoalState.Claimed)
            SubscribeToUserDataUpdate();
        _report = report;
        _kind.read?.Invoke(this);
    }

    /// <summary>Subscribes again and reads the current value once, without reporting it.</summary>
    public void Restart()
    {
        var report = _report;
        _report = null;
        SubscribeToUserDataUpdate();
        _kind.read?.Invoke(this);
        _report = report;
    }

    public void SubscribeToUserDataUpdate()
    {
        UnsubscribeFromUserDataUpdate();
        _isListening = true;
        if (_kind.followsContent)
        {
            var players = UserDataService.instance;
            _changes.Add(() => players.onContentChanged += OnContentChanged, () => players.onContentChanged -= OnContentChanged);
            _changes.Add(() => players.onAscensionFinished += AttachAnew, () => players.onAscensionFinished -= AttachAnew);
        }
        _kind.listen(this);
    }

    public void UnsubscribeFromUserDataUpdate()
    {
        _isListening = false;
        _changes.EndAll();
        _game.EndAll();
    }

    public void Dispose()
    {
        UnsubscribeFromUserDataUpdate();
        _report = null;
    }

    /// <summary>Attaches the handler, and detaches that very one when the watcher stops.</summary>
    internal void On<THandler>(Action<THandler> attach, Action<THandler> detach, THandler handler) =>
        _game.Add(() => attach(handler), () => detach(handler));

    /// <summary>
    /// Runs the routine until the watcher stops. It must yield before its first check: the watcher is still being set up.
    /// </summary>
    internal void Poll(IEnumerator routine)
    {
        var task = new Task(routine, autoStart: false);
        _game.Add(task.Start, task.Stop);
    }

    // An event that is being raised still reaches a handler that was detached meanwhile.
    internal void Add(double amount)
    {
        if (_isListening && amount > 0)
            Set(currentQuantity + amount);
    }

    internal void Set(double progress)
    {
        if (!_isListening || !_kind.countsAnywhere && !IsTargetContent())
            return;
        _goal.GoalProgress.Progress = progress;
        _report?.Invoke();
    }

    void OnContentChanged(UserData.Content newContent, UserData.Content oldContent) => AttachAnew();

    void AttachAnew()
    {
        if (!_isListening)
            return;
        _game.EndAll();
        _kind.listen(this);
        if (_kind.readsAfterChange)
            _kind.read?.Invoke(this);
    }

    [GeneratedRegex(@"\{[0-9]\}")]
    private static partial Regex Placeholder();
}
