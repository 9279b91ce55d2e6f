namespace Gildenrow.Tests.Together;

/// <summary>A player's own count of all that was promised and charged. Nothing in it is read from the wallet.</summary>
public sealed class Ledger
{
    const int LinesShown = 25;

    readonly List<(DateTime time, string reason, Money money)> _lines = [];

    public Money balance => Money.Sum(_lines.Select(static line => line.money));

    public void Note(string reason, Money money) => _lines.Add((Clock.utcNow, reason, money));

    public IEnumerable<DateTime> TimesOf(string reason) => _lines.Where(line => line.reason == reason).Select(static line => line.time);

    public override string ToString() =>
        string.Join('\n', _lines.TakeLast(LinesShown).Select(static line => $"{line.time:ddd MM-dd HH:mm:ss} {line.reason}: {line.money}"));
}
