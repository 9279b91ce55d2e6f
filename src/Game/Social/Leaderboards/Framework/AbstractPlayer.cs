namespace Gildenrow;

/// <summary>A player on a board, with the last known figures from which their progress is projected.</summary>
public abstract class AbstractPlayer
{
    /// <summary>The name that identifies the player within a board.</summary>
    public abstract string name { get; }
    public abstract string displayName { get; }
    public abstract double lifeTimeIdleCurrencyEarned { get; }
    public abstract double idleCurrencyPerSecond { get; }
    public abstract DateTime updated { get; }
    public abstract DateTime adBonusEndTime { get; }
    public abstract double adBonusValue { get; }
    public abstract DateTime eventEndDate { get; }

    /// <summary>Made up by the server, for a seat that no player has.</summary>
    public virtual bool isTownsfolk => false;

    protected static bool IsOfTownsfolk(string id) => id.StartsWith("town-", StringComparison.Ordinal);
}
