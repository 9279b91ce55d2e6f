namespace Gildenrow;

public sealed class RewardsTiersData : DataAsset;
