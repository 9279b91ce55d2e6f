/*
 * One saved amount of one shard type; the amount reads as 0 until set.
 */
namespace Gildenrow;

public class ShardEntry : GSObject
{
    public string? shardType
    {
        get => GetProperty<string?>("shardType");
        set => SetProperty(value, "shardType");
    }

    public int amount
    {
        get => GetProperty(0, "amount");
        set => SetProperty(value, "amount");
    }
}
