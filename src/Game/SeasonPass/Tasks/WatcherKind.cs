namespace Gildenrow;

/// <summary>How one target of a task is followed.</summary>
/// <param name="listen">Attaches the watcher to the game as it is now.</param>
sealed record WatcherKind(Action<ChallengeGoalWatcher> listen)
{
    /// <summary>Looks at what the player already has, when the task is set up or starts again.</summary>
    public Action<ChallengeGoalWatcher>? read { get; init; }

    /// <summary>Attaches anew when the content or the season changes, which bring other businesses and people.</summary>
    public bool followsContent { get; init; }

    /// <summary>Reads again after such a change.</summary>
    public bool readsAfterChange { get; init; }

    /// <summary>Counts whichever content is played.</summary>
    public bool countsAnywhere { get; init; }

    /// <summary>One success completes it: its quantity is a level or a percentage.</summary>
    public bool isSingleSuccess { get; init; }

    /// <summary>What stands for {2} in the description.</summary>
    public Func<ChallengeGoalDataSettings, string?>? name { get; init; }
}
