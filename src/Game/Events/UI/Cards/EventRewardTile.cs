namespace Gildenrow;

/// <summary>A present of the event as a small square. It looks as in town, wherever it is shown: that is where it goes.</summary>
public sealed class EventRewardTile : CardDisplayBase
{
    const UserData.Content Town = UserData.Content.Permanent;

    Box _frame = null!;
    Image _picture = null!;
    CostumeLazyLoader _portrait = null!;
    AvatarIconDisplay _avatar = null!;
    Text _quantityText = null!;
    Button _button = null!;
    SceneObject _infoIcon = null!, _lockIcon = null!, _checkIcon = null!;

    public static string Times(double quantity) => "x" + FormattingUtilities.GetFormattedNumber(quantity);

    public void Show(CrateItemDataBase item, double quantity, bool isLocked = false)
    {
        Setup(Town);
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
            graphic.grey = isLocked ? 1 : 0;
    }

    public void ShowMarks(bool showLock, bool showCheck)
    {
        _lockIcon.SetActive(showLock);
        _checkIcon.SetActive(showCheck);
    }

    /// <summary>With the icon it can be pressed.</summary>
    public void SetInfoIconVisibility(bool isVisible)
    {
        _infoIcon.SetActive(isVisible);
        _button.enabled = isVisible;
    }

    /// <summary>Time shards have nothing to tell.</summary>
    public bool hasInfo =>
        DialogUtility.IsInfoDialogSupportedForType(progressData) && progressData is not Shard { shardData: ITimeSkipShardData };

    // Money has no rarity of its own.
    ItemRarity RarityOf(CrateItemDataBase item) =>
        progressData?.GetRarity() ?? (item.GetCurrencyType() == UserData.Currency.DazeVodaz ? ItemRarity.Epic : ItemRarity.Rare);
}
