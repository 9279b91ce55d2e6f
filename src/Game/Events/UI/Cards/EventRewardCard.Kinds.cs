namespace Gildenrow;

// The kinds of cards differ only in the item that they take and the number that they show.

public abstract class EventRewardCard<TItem> : EventRewardCard where TItem : CrateItemDataBase
{
    protected override void OnInitialize(CrateItemDataBase item)
    {
        if (item is TItem)
            tile.Show(item, EventRewardTile.QuantityOf(item), IsLocked);
    }
}
