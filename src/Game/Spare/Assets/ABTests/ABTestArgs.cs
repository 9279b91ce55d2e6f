using System.Globalization;

namespace Gildenrow;

/// <summary>One test: the address of its bundle and the Unix second in which it ends.</summary>
public readonly record struct ABTestArgs(string url, long timeout) : IEqualityComparer<ABTestArgs>
{
    public const string SEPARATOR = "||";

    public bool isLive => timeout > new DateTimeOffset(Clock.utcNow).ToUnixTimeSeconds();

    public static string Serialized(ABTestArgs args) => args.url + SEPARATOR + args.timeout.ToString(CultureInfo.InvariantCulture);

    public static ABTestArgs Deserialized(string line)
    {
        var parts = line.Split(SEPARATOR);
        return new(parts[0], parts.Length > 1 && long.TryParse(parts[1], CultureInfo.InvariantCulture, out var timeout) ? timeout : 0);
    }

    // As a comparer it goes by the address alone: a test that was prolonged is still the same test.
    bool IEqualityComparer<ABTestArgs>.Equals(ABTestArgs one, ABTestArgs other) => one.url == other.url;

    int IEqualityComparer<ABTestArgs>.GetHashCode(ABTestArgs test) => test.url.GetHashCode();

    public override string ToString() => $"[ABTestArgs: url={url}, timeout={timeout}]";
}
