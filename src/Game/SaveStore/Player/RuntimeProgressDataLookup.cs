/*
 * Passes requests for design data on: shards to ShardService, the rest to DataManager. It keeps no
 * state, so an answer depends on what those services hold at the time of the call.
 */
namespace Gildenrow;

/// <summary>The design data of the running game, for code that can also be given another source of it.</summary>
public sealed class RuntimeProgressDataLookup : IProgressDataManager
{
    /// <summary>
    /// Builds a new list on each call, so changing it leaves the service's collection alone.
    /// Entries can be null.
    /// </summary>
    public List<IShardData?> GetShardData() =>
        [.. ServiceLocator.instance.GetService<ShardService>()!.shards.Select(shard => shard.shardData)];

    public T? GetDataFromDataName<T>(UpgradeableType upgradeableType, string name, UserData.Content contentMode)
        where T : class, IProgressData =>
        DataManager.instance.GetDataFromDataName<T>(upgradeableType, name, contentMode);

    public T? GetDataFromCardType<T>(UpgradeableType upgradeableType, string cardType, UserData.Content contentMode)
        where T : class, IProgressData =>
        DataManager.instance.GetDataFromCardType<T>(upgradeableType, cardType, contentMode);

    public T? GetData<T>(UpgradeableType upgradeableType, string name, UserData.Content contentMode) where T : class, IProgressData =>
        DataManager.instance.GetData<T>(upgradeableType, name, contentMode);
}
