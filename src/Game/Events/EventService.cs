namespace Gildenrow;

public enum EventGameState
{
    Idle,
    Upcoming,
    Playable,
    Playing,
    RewardsUnavailable,
    CollectRewards,
    WaitingForLeaderboardRewards,
    CollectLeaderboardRewards,
    RetrievingMilestoneList,
}

/// <summary>Knows where the player stands with the current event.</summary>
public sealed class EventService : StateMachineService<EventGameState>
{
    const string NoEvent = "there is no event";

    public static EventService main => InScene<EventService>.instance;
    public static EventService instance => main;

#pragma warning disable CS0067 // raised when events come and go
    public event Action? onEventLoadRequested, onEventUnloadRequested, onRequestEventStartDialog;
#pragma warning restore CS0067

    public bool shouldSkipPlotPoints { get; private set; }

    [Seam(NoEvent)]
    public IEventMilestoneList? milestoneList => null;

    [Seam(NoEvent)]
    public void DelayedEvaluateState() { }

    [Seam(NoEvent)]
    public TimeSpan GetTimeRemaining(bool shouldUseNewTimerService = false) => TimeSpan.MinValue;

    [Seam(NoEvent)]
    public void RequestEventStartDialog() { }

    [Seam(NoEvent)]
    public void SimulateTime(TimeSpan span) { }
}

/// <summary>The steps of an event and what each brings.</summary>
public interface IEventMilestoneList
{
    double goalVariable { get; }
    int GetThresholdIndexAtValue(double value);
}

public sealed class RewardTrackerDisplay : Component
{
    [Seam("never")]
    public bool isProgressAnimationRunning => false;

    public bool isWaitingForWelcomeBack { get; set; }
}

public sealed class EventLoadingDialog : DialogBase;

public sealed class EventStartDialog : DialogBase;

/// <summary>A reward of an event, with its lock while it isn't earned.</summary>
public abstract class EventRewardCard : Component
{
    public bool isShowingLock { get; protected set; }
    public Material? grayScaleMaterial { get; set; }
}

public sealed class EventCardRewardCard : EventRewardCard;
public sealed class EventCostumeRewardCard : EventRewardCard;
public sealed class EventCharacterRewardCard : EventRewardCard;
