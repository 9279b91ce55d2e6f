namespace Gildenrow;

/// <summary>What the server said of a pass by id. Both are empty when the call failed or its reply was unreadable.</summary>
public readonly record struct SeasonPassLookup(SeasonPassChallengeSettings? settings, bool isNoSuchPass);
