using System.Globalization;

namespace Gildenrow;

/// <summary>
/// In which sittings a copy of the save was played, the last one at the end, and for how long. By them two copies tell whether one was
/// played on from the other, whatever devices, servers and clocks they come from.
/// </summary>
sealed class Sittings
{
    public const string Key = "sittings";

    // Enough for months.
    const int Kept = 100;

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
    public string With(long began, double seconds) => string.Join(' ', _all.Append((began, (long)seconds)).TakeLast(Kept)
        .Select(static sitting => string.Create(CultureInfo.InvariantCulture, $"{sitting.Item1}+{sitting.Item2}")));

    /// <summary>Whether this copy was surely played on from the other one.</summary>
    public bool GoOnFrom(Sittings other) => other._all is [.., var last] && last.seconds - SecondsOf(last.began) < LagSeconds;

    /// <summary>Whether this copy surely lacks something that was played in the other one.</summary>
    public bool Lack(Sittings other) => _isTold && LagSeconds
        < other._all.Where(IsRemembered).Sum(sitting => Math.Max(0, sitting.seconds - (SecondsOf(sitting.began) ?? 0)));

    // What is older than a full list may well have been in it.
    bool IsRemembered((long began, long seconds) other) => _all.Count < Kept || other.began >= _all[0].began;

    long? SecondsOf(long began) => _all.Where(sitting => sitting.began == began).Select(static sitting => (long?)sitting.seconds).FirstOrDefault();
}
