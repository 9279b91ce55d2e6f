/*
 * Looks up shards and upgradeable definitions by kind, name or card type and content mode, so that
 * callers need not know DataManager, which implements it. Lookups may return null, which callers
 * have to handle.
 */
namespace Gildenrow;

/// <summary>How rewards find the definitions that they grant.</summary>
public interface IProgressDataManager
{
    List<IShardData?> GetShardData();
    TProgressData? GetDataFromDataName<TProgressData>(UpgradeableType upgradeableType, string name, UserData.Content contentMode)
        where TProgressData : class, IProgressData;
    TProgressData? GetDataFromCardType<TProgressData>(UpgradeableType upgradeableType, string cardType, UserData.Content contentMode)
        where TProgressData : class, IProgressData;
    TProgressData? GetData<TProgressData>(UpgradeableType upgradeableType, string name, UserData.Content contentMode)
        where TProgressData : class, IProgressData;
}
