namespace Gildenrow;

public sealed class LeaderboardConfigurationData : DataAsset;
