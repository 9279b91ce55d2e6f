namespace Gildenrow;

// The kinds of cards differ only in the item that they take and the number that they show.

public abstract class EventRewardCard<TItem> : EventRewardCard where TItem : CrateItemDataBase
{
    protected override void OnInitialize(CrateItemDataBase item)
    {
        if (item is TItem)
            tile.Show(item, item.IsUnlock ? 1 : item.GetMaxRewardQuantity(), IsLocked);
    }
}

public sealed class EventCardRewardCard : EventRewardCard<CardCrateItemData>;
public sealed class EventCharacterRewardCard : EventRewardCard<CharacterCrateItemData>;
public sealed class EventCostumeRewardCard : EventRewardCard<CostumeCrateItemData>;
public sealed class EventSoftCurrencyRewardCard : EventRewardCard<SoftCurrencyCrateItemData>;
public sealed class EventHardCurrencyRewardCard : EventRewardCard<HardCurrencyCrateItemData>;
public sealed class EventAvatarRewardCard : EventRewardCard<AvatarCrateItemData>;
