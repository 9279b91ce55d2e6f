namespace Gildenrow;

/// <summary>Has a reward, and perhaps an alternative for a player who can't receive it.</summary>
public interface IRewardable
{
    CrateItemDataBase? GetRewardAsset();
    CrateItemDataBase? GetAltRewardAsset();
}
