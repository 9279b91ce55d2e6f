using System.Globalization;

namespace Gildenrow;

/// <summary>
/// In which sittings a copy of the save was played, the last one at the end, and for how long. By them two copies tell whether one was
/// played on from the other, whatever devices, servers and clocks they come from.
/// </summary>
sealed class Sittings
{
    public const string Key = "sittings";

    // Enough for months. Of the older half the shortest is forgotten first, so that a row of quick looks makes nobody forget an evening.
    const int Kept = 100, Older = Kept / 2;

    // The server gets a copy once a minute, and another game may go on from that one.
    const long LagSeconds = 120;

    readonly List<(long began, long seconds)> _all = [];

    // Older versions don't tell.
    readonly bool _isTold;

    public Sittings(LoadedCopy copy)
    {
        var told = copy.Node(Category.User)?.data.GetValueOrDefault(Key) as string;
        _isTold = told != null;
        foreach (var sitting in (told ?? "").Split(' '))
            if (sitting.Split('+') is [var began, var played] && long.TryParse(began, out var opening) && long.TryParse(played, out var seconds))
                _all.Add((opening, seconds));
        if (copy.openedAt > 0 && !_all.Exists(sitting => sitting.began == copy.openedAt))
            _all.Add((copy.openedAt, 0));
    }

    /// <summary>For the saves of the next sitting.</summary>
    public string With(long began, double seconds)
    {
        var all = _all.Append((began, seconds: (long)seconds)).ToList();
        while (all.Count > Kept)
            all.Remove(all.Take(Older + 1).Reverse().MinBy(static sitting => sitting.seconds));
        return string.Join(' ', all.Select(static sitting => string.Create(CultureInfo.InvariantCulture, $"{sitting.began}+{sitting.seconds}")));
    }

    /// <summary>Whether this copy was surely played on from the other one.</summary>
    public bool GoOnFrom(Sittings other) =>
        other._all.FindLast(sitting => !MayHaveForgotten(sitting)) is var last && last.seconds - SecondsOf(last.began) < LagSeconds;

    /// <summary>Whether this copy surely lacks something that was played in the other one.</summary>
    public bool Lack(Sittings other) => _isTold && LagSeconds < other._all
        // Whoever lists a sitting was played on from all before it, also from those that it has forgotten.
        .Skip(other._all.FindLastIndex(sitting => SecondsOf(sitting.began) != null))
        .Where(sitting => !MayHaveForgotten(sitting))
        .Sum(sitting => Math.Max(0, sitting.seconds - (SecondsOf(sitting.began) ?? 0)));

    bool MayHaveForgotten((long began, long seconds) other) => _all.Count >= Kept && SecondsOf(other.began) == null
        && other.began < _all[Older].began && other.seconds <= _all.Take(Older).Min(static sitting => sitting.seconds);

    long? SecondsOf(long began) => _all.Where(sitting => sitting.began == began).Max(static sitting => (long?)sitting.seconds);
}
