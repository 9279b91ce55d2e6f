/*
 * Grants upgrade cards for one piece of progress data, and stands in for that data by forwarding
 * the IProgressData calls to it. The target comes from asset, which is either set from code or
 * loaded from the authored reference. Members that go through data throw when there is no target,
 * while GetProgressData, GetRarity and the lookups by content mode answer null or None.
 * RewardPlayer adds the cards to the player's collection.
 */
namespace Gildenrow;

public interface ICardCrateItem
{
    string GetCardType();
}

/// <summary>Upgrade cards of a character, repeater, costume or business.</summary>
public class CardCrateItemData : CrateItemDataBase, ICardCrateItem, IProgressData
{
    AssetReferenceDataAsset? _dataAssetReference;
    IProgressData? _assetCache;

    public AssetReferenceDataAsset? dataAssetReference => _dataAssetReference;

    /// <summary>
    /// An asset set from code wins over the reference. A null result isn't kept, so a reference
    /// that has no asset yet is tried again on the next read.
    /// </summary>
    public IProgressData? asset
    {
        get => _assetCache ??= _dataAssetReference?.asset as IProgressData;
        set => _assetCache = value;
    }

    /// <summary>
    /// For members that can't work without a target; the exception names the item to look for.
    /// </summary>
    IProgressData data => asset ?? throw new InvalidOperationException($"{name} names nothing that has cards");

    public override CrateContentType GetCrateContentType() => CrateContentType.Card;
    public override string GetRewardId() => Constants.CARD_CRATE_ITEM_PREFIX + data.GetDataName();
    public override string GetRewardName() => data.GetDisplayName();
    public override Sprite? GetRewardIcon() => data.GetDisplayIcon();

    /// <summary>ItemRarity.None when the active content doesn't have the card's data.</summary>
    public override ItemRarity GetRarity() => GetProgressData()?.GetRarity() ?? ItemRarity.None;

    /// <summary>
    /// Returns the target if the active data lists contain it, otherwise null. Repeaters pass
    /// through the first case, since they derive from AbstractCharacterData.
    /// </summary>
    public override IProgressData? GetProgressData()
    {
        var manager = DataManager.instance;
        return asset switch
        {
            AbstractCharacterData character when manager.allCharacterDatas.Contains(character) => character,
            CostumeData costume when manager.allCostumeDatas.Contains(costume) => costume,
            BusinessData business when manager.allBusinessDatas.Contains(business) => business,
            _ => null,
        };
    }

    /// <summary>
    /// Cards of a character, repeater or costume need their owner in the given content. Businesses,
    /// and an item without a target, pass without that test.
    /// </summary>
    public override bool CanReward(UserData.Content contentMode) => asset switch
    {
        AbstractCharacterData or CostumeData =>
            UnlockCrateItemData.IsOwnedIn(contentMode, asset.GetAssociatedUpgradeableType(), asset),
        _ => true,
    };

    public override void RewardPlayer(double quantity, string source, string subsource, string itemType = "", string itemName = "",
        int itemAmount = 0, UserData.Content contentMode = UserData.Content.None)
    {
        // The card's name goes where the report has room for it. For these two sources it replaces
        // itemName and the subsource stays; for others it replaces the subsource, so "Crate
        // Reward" with "Store" is reported with the card's name instead of "Store".
        if (source is "Event Reward" or "Season Pass")
            itemName = data.GetDisplayName();
        else
            subsource = data.GetDisplayName();
        // The cast drops fractions: a rolled quantity of 3.9 gives 3 cards. Without a card
        // collection nothing is added.
        UserDataService.instance.cards?.AddCards(data, (int)quantity, true, source, subsource, "", itemName, itemAmount, contentMode);
    }

    /// <summary>
    /// Null when the target isn't in that content's list, or is there as a repeater.
    /// </summary>
    public CharacterData? GetCharacterData(UserData.Content contentMode) => FindIn(Characters(contentMode)) as CharacterData;
    public RepeaterData? GetRepeaterData(UserData.Content contentMode) => FindIn(Characters(contentMode)) as RepeaterData;

    public CostumeData? GetCostumeData(UserData.Content contentMode) => FindIn(contentMode == UserData.Content.TimeLimitedEvent
        ? DataManager.instance.allEventCostumesData : DataManager.instance.allPermanentCostumesData);

    public BusinessData? GetBusinessData(UserData.Content contentMode) => FindIn(contentMode == UserData.Content.TimeLimitedEvent
        ? DataManager.instance.allEventBusinessesData : DataManager.instance.allPermanentBusinessesData);

    /// <summary>
    /// Reads the reference directly, so an asset set from code has no effect here. Other kinds of
    /// data give null.
    /// </summary>
    public IProgressData? GetProgressDataFromAssetReference() =>
        _dataAssetReference?.asset is (AbstractCharacterData or CostumeData or BusinessData) and IProgressData data ? data : null;

    // The item stands for its data wherever cards are shown
    public string GetCardType() => data.GetLegacyCardType();
    public bool CanAwardCard(UserProgressData? userProgressData = null) => data.CanAwardCard(userProgressData);
    public bool CanUnlock() => data.CanUnlock();
    public bool IsUnlocked() => data.IsUnlocked();
    public string GetDisplayName() => data.GetDisplayName();
    public Sprite? GetDisplayIcon() => data.GetDisplayIcon();
    public string GetLegacyCardType() => data.GetLegacyCardType();
    public UpgradeableType GetAssociatedUpgradeableType() => data.GetAssociatedUpgradeableType();
    string IProgressData.GetDataName() => data.GetDataName();

    /// <summary>
    /// Modes other than TimeLimitedEvent, None included, use the permanent list.
    /// </summary>
    static List<AbstractCharacterData> Characters(UserData.Content contentMode) =>
        contentMode == UserData.Content.TimeLimitedEvent
            ? DataManager.instance.allEventCharactersData : DataManager.instance.allPermanentCharactersData;

    /// <summary>
    /// Matches the same object, not an equal one, so a second instance of the same data isn't
    /// found.
    /// </summary>
    T? FindIn<T>(IEnumerable<T> list) where T : class => list.FirstOrDefault(entry => ReferenceEquals(entry, asset));
}
