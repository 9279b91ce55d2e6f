namespace Gildenrow;

/// <summary>An event reward as a small square. It always has the town's look, because rewards go to the town.</summary>
public sealed class EventRewardTile : CardDisplayBase
{
    const UserData.Content Town = UserData.Content.Permanent;

    Box _frame = null!;
    Image _picture = null!;
    CostumeLazyLoader _portrait = null!;
    AvatarIconDisplay _avatar = null!;
    Text _quantityText = null!;
    SceneObject _infoIcon = null!, _lockIcon = null!, _checkIcon = null!;

    CrateItemDataBase? _item;

    public static string Times(double quantity) => "x" + FormattingUtilities.GetFormattedNumber(quantity);

    /// <summary>How much of its item a milestone brings.</summary>
    public static double QuantityOf(CrateItemDataBase item) => item.IsUnlock ? 1 : item.GetMaxRewardQuantity();

    public void Show(CrateItemDataBase item, double quantity, bool isLocked = false)
    {
        Setup(Town);
        _item = item;
        progressData = item is CardCrateItemData cards ? cards.asset : item.GetProgressData();
        _frame.style = RarityStyle.Picture(RarityOf(item), Town);
        _quantityText.text = Times(quantity);
        var look = CostumeDisplay.Of(progressData);
        var isAvatar = _avatar.ShowIfAvatar(item);
        _frame.enabled = !isAvatar;
        _picture.sceneObject.SetActive(look == null && !isAvatar);
        _picture.sprite = item.GetRewardIcon();
        (_portrait.shouldPreload, _portrait.shouldAddGrayScale) = (true, isLocked);
        _portrait.Setup(look, CostumeDisplay.CostumePart.Card);
        foreach (var graphic in (Graphic[])[_frame, _picture, .. _avatar.GetAllInChildren<Graphic>(includeInactive: true)])
            graphic.grey = isLocked ? CostumeLazyLoader.GreyOfLocked : 0;
    }

    public void ShowMarks(bool showLock, bool showCheck)
    {
        _lockIcon.SetActive(showLock);
        _checkIcon.SetActive(showCheck);
    }

    public void SetInfoIconVisibility(bool isVisible) => _infoIcon.SetActive(isVisible);

    /// <summary>There is more to tell than a name. Time-skip shards have no info dialog here.</summary>
    public bool hasInfo =>
        DialogUtility.IsInfoDialogSupportedForType(progressData) && progressData is not Shard { shardData: ITimeSkipShardData };

    public override void HandleCardPressed()
    {
        if (hasInfo)
            DialogUtility.TryShowInfoDialogForSupportedTypes(progressData, Town);
        else if (_item != null)
            DialogUtility.ShowRewardInfoDialog(_item, _frame.style);
    }

    // Currencies have no rarity: hard currency is drawn as epic, the others as rare.
    ItemRarity RarityOf(CrateItemDataBase item) =>
        progressData?.GetRarity() ?? (item.GetCurrencyType() == UserData.Currency.DazeVodaz ? ItemRarity.Epic : ItemRarity.Rare);
}
