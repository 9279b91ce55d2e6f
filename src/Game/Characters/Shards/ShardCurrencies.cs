namespace Gildenrow;

/// <summary>A snapshot of the amount of one kind of shard.</summary>
public sealed record ShardCurrency(string shardType, int amount);

public delegate void ShardsChangedDelegate(ShardCurrency shardCurrency, int amount, bool isNew);

/// <summary>A wallet of shards, by kind.</summary>
public class ShardCurrencies : GSObject
{
    readonly Dictionary<string, ShardCurrency> _lookup = [];

    public event ShardsChangedDelegate? onShardCurrencyAdded;
    public event ShardsChangedDelegate? onShardCurrencyRemoved;
    public event ShardsChangedDelegate? onShardCurrencyChanged;

    GSObjectDictionary<string, int> collection => GetProperty(() => new GSObjectDictionary<string, int>(), "collection");

    public override void AfterLoad()
    {
        _lookup.Clear();
        foreach (var (shardType, amount) in collection)
            _lookup[shardType] = new(shardType, amount);
    }

    public void AddShards(IShardData shardData, int amount, bool sendVantryEvent, string source = "", string subsource = "",
        string itemName = "", int itemAmount = 0)
    {
        var balance = GetShardCurrency(shardData.GetShardType()).amount + amount;
        if (sendVantryEvent)
        {
            var shardsIn = new ZRWCurrencyEvent();
            shardsIn.AddShardsIn(shardData, amount, balance, source, subsource, itemName, itemAmount);
            Vantry.Instance.SendEvent(shardsIn);
        }
        var currency = SetShardCurrency(shardData.GetShardType(), balance, out var isNew);
        onShardCurrencyAdded?.Invoke(currency, amount, isNew);
        onShardCurrencyChanged?.Invoke(currency, amount, isNew);
    }

    /// <summary>Takes what is there when more is asked for.</summary>
    public void RemoveShards(IShardData shardData, int amount, bool sendVantryEvent, string source = "", string subsource = "",
        string itemName = "", int itemAmount = 0)
    {
        if (!_lookup.TryGetValue(shardData.GetShardType(), out var held))
            return;
        var removed = Math.Min(held.amount, amount);
        var balance = Math.Max(0, held.amount - amount);
        if (sendVantryEvent)
        {
            var shardsOut = new ZRWCurrencyEvent();
            shardsOut.AddShardsOut(shardData, removed, balance, source, subsource, itemName, itemAmount);
            Vantry.Instance.SendEvent(shardsOut);
        }
        var currency = SetShardCurrency(held.shardType, balance, out _);
        onShardCurrencyRemoved?.Invoke(currency, removed, false);
        onShardCurrencyChanged?.Invoke(currency, -removed, false);
    }

    public ShardCurrency SetShardCurrency(string shardType, int amount, out bool isNew)
    {
        var stored = collection;
        isNew = !stored.ContainsKey(shardType);
        if (isNew)
            stored.Add(shardType, amount);
        else
            stored[shardType] = amount;
        // The bag doesn't notice changes inside its lists, and shards must reach the next save.
        GenericStore.instance.SetDirty(this);
        return _lookup[shardType] = new(shardType, amount);
    }

    /// <summary>The wallet's entry for that kind; one with amount 0 if it was never held.</summary>
    public ShardCurrency GetShardCurrency(string shardType) => _lookup.GetValueOrDefault(shardType) ?? new(shardType, 0);

    public List<ShardCurrency> GetAllShardCurrencies() => [.. _lookup.Values];

    /// <summary>Whether the wallet has an entry for any kind, even one of 0.</summary>
    public bool ContainsShards() => _lookup.Count > 0;

    public void Clear()
    {
        collection.Clear();
        _lookup.Clear();
        GenericStore.instance.SetDirty(this);
    }
}
