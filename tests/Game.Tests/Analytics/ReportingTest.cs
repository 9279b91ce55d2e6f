namespace Gildenrow.Tests.Analytics;

/// <summary>The facade, set up for a player whose stats the test may change.</summary>
public abstract class ReportingTest : GameTest, IVantryUserData
{
    protected readonly Dictionary<string, object?> stats = new() { ["id"] = "7", ["level"] = 1 };
    protected readonly VantryConfig config = new() { appSecret = "secret", platformRevenueCutPercent = 0.25f };

    protected ReportingTest() => Vantry.Instance.Setup(config, this);

    public Dictionary<string, object?> GetUserStats() => new(stats);

    protected static void Send(VantryEvent sent) => Vantry.Instance.SendEvent(sent);
}
