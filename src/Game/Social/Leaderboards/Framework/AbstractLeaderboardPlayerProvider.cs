/*
 * Turns the players of one board into ranked entries. RequestLeaderboardEntries gets the players
 * through RequestPlayers, which answers from _leaderboardData or runs the subclass's routine, and
 * then projects, sorts and numbers the entries for the date asked. Callers that come while a
 * request runs join it instead of starting another. RecalculateCachedProgress can also be called
 * directly once the players are known; it works on the same entry objects for a date, so results
 * handed out earlier change with it.
 */
namespace Gildenrow;

/// <summary>Fetches the players of one board once, and ranks them for a date as often as it is asked.</summary>
public abstract class AbstractLeaderboardPlayerProvider(AbstractPlayer activePlayer)
{
    public const string NoNameYet = "Must choose a profile name first!";

    /// <summary>
    /// An entry holds progress and rank for one date only, so each date target has its own list.
    /// </summary>
    readonly Dictionary<LeaderboardDateTargets, List<LeaderboardEntry>> _entries = [];
    readonly AsyncServiceRequest<LeaderboardData, LeaderboardServiceError> _asyncPlayerRequest = new();
    readonly AsyncServiceRequest<LeaderboardResults, LeaderboardServiceError> _asyncEntryRequest = new();
    LeaderboardSortComparer? _sortComparer;
    LeaderboardData? _leaderboardData;

    public AbstractPlayer activePlayer { get; } = activePlayer;

    protected virtual LeaderboardSortComparer BuildComparer() => new();

    /// <summary>Calls exactly one of the two callbacks.</summary>
    protected abstract IEnumerator RequestPlayersRoutine(Action<LeaderboardData> onComplete, Action<LeaderboardServiceError> onError);

    protected virtual bool IsPlayerValid(AbstractPlayer player) => true;
    protected virtual bool IsPlayerRanked(AbstractPlayer player) => true;

    /// <summary>
    /// Both go together: entries kept longer than their players would be ranked again in place of
    /// the newly fetched ones.
    /// </summary>
    public virtual void ClearCachedData()
    {
        _entries.Clear();
        _leaderboardData = null;
    }

    /// <summary>The valid players, with the local one among them.</summary>
    public void RequestPlayers(Action<LeaderboardData>? onComplete, Action<LeaderboardServiceError>? onError) =>
        _asyncPlayerRequest.Join(onComplete, onError, AnswerPlayers);

    IEnumerator AnswerPlayers()
    {
        // Comes before the cache, so even known players are withheld while there is no user or the
        // profile FTUE is unseen.
        if (UserData.current is not { hasSeenPlayerProfileFTUE: true })
            _asyncPlayerRequest.Error(new(NoNameYet));
        else if (_leaderboardData is { } known)
            _asyncPlayerRequest.Success(known);
        else
            yield return RequestPlayersRoutine(TakePlayers, _asyncPlayerRequest.Error);
    }

    void TakePlayers(LeaderboardData data)
    {
        // The record with the local player's name is swapped for activePlayer itself, because the
        // search for the active entry later compares references.
        var players = data.players.Where(IsPlayerValid).Select(player => player.name == activePlayer.name ? activePlayer : player).ToList();
        // Covers a board that lacks the local player, or a filter that dropped them; without this
        // the search for the active entry would throw.
        if (!players.Contains(activePlayer))
            players.Add(activePlayer);
        _leaderboardData = data with { players = players };
        _asyncPlayerRequest.Success(_leaderboardData.Value);
    }

    /// <summary>A call during a running request gets that request's results, even if it asked for another date.</summary>
    public void RequestLeaderboardEntries(Action<LeaderboardResults>? onComplete, Action<LeaderboardServiceError>? onError,
        LeaderboardDateTargets dateTargets) => _asyncEntryRequest.Join(onComplete, onError, () => AnswerEntries(dateTargets));

    IEnumerator AnswerEntries(LeaderboardDateTargets dateTargets)
    {
        // Asked again when the cache was cleared between the answer and this frame.
        while (_leaderboardData == null)
        {
            var players = new Awaited<LeaderboardData, LeaderboardServiceError>(RequestPlayers);
            yield return players.Wait();
            if (players.error == null)
                continue;
            _asyncEntryRequest.Error(players.error);
            yield break;
        }
        _asyncEntryRequest.Success(RecalculateCachedProgress(dateTargets));
    }

    /// <summary>No results before the players have come.</summary>
    public LeaderboardResults RecalculateCachedProgress(LeaderboardDateTargets dateTargets)
    {
        if (_leaderboardData is not { } data)
            return default;
        if (!_entries.TryGetValue(dateTargets, out var entries))
            _entries[dateTargets] = entries = [.. data.players.Select(static player => new LeaderboardEntry(player))];

        var date = dateTargets == LeaderboardDateTargets.UtcNow ? TimerService.instance!.utcNow : activePlayer.eventEndDate;
        foreach (var entry in entries)
            entry.RecalculateEventProgress(date);
        // Sorting needs the fresh progress, and numbering needs the fresh order. Unranked players
        // stay in the list but use up no number: if A, B and C are in order and B is unranked, A
        // gets 1, C gets 2, B's rank is not touched and the ranked count is 2. Equal progress
        // still gives different ranks.
        entries.Sort(_sortComparer ??= BuildComparer());
        var ranked = 0;
        foreach (var entry in entries.Where(entry => IsPlayerRanked(entry.player)))
            entry.rank = ++ranked;
        return new(entries, ranked, data.maxBucketSize, entries.Last(entry => entry.player == activePlayer));
    }
}
