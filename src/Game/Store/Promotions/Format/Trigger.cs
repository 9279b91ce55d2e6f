namespace Gildenrow;

/// <summary>What brings a season's offer; SeasonPromo names the types.</summary>
public readonly record struct Trigger(string triggerType, string triggerValue);
