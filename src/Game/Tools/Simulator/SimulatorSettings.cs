using System.Globalization;

namespace Gildenrow;

/// <summary>The tunables of the simulator's default player.</summary>
public sealed class SimulatorSettings
{
    static readonly string[] SpanForms = [@"d\.h\:mm\:ss", @"d\.h\:mm", @"h\:mm\:ss", @"h\:mm"];

    /// <summary>The finale's reward bars, counted from 1. The upper bound itself is never drawn, unless both are equal.</summary>
    public int minBossReward = 1, maxBossReward = 4;
    public float cashBuyWaitSeconds = 2, manualCollectionDelaySeconds = 1, goalCostPriority = 1;
    public int slowMinutesBeforeIdle = 5, significantActionsPerMinute = 5;

    string _minIdleTime = "1:00", _maxIdleTime = "4:00";

    public TimeSpan minIdleTime => ParseSpan(_minIdleTime);
    public TimeSpan maxIdleTime => ParseSpan(_maxIdleTime);

    /// <summary>Reads "[d.]hh:mm[:ss]"; any other text is the most negative span.</summary>
    public static TimeSpan ParseSpan(string text) =>
        TimeSpan.TryParseExact(text, SpanForms, CultureInfo.InvariantCulture, out var span) ? span : TimeSpan.MinValue;
}
