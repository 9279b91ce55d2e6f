namespace Gildenrow;

/// <summary>Has a reward, and perhaps another for who can't receive that.</summary>
public interface IRewardable
{
    CrateItemDataBase? GetRewardAsset();
    CrateItemDataBase? GetAltRewardAsset();
}
