/*
 * Draws one calendar day and decides what a click on it does. Setup derives the look from the
 * reward and its state, then hands the button the collect callback or the info dialog. Subclasses
 * can replace the picture and the rule for the new mark. Setup is meant to run once for each
 * display, since a second call would add another click handler and scale the slot again.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>One day of the calendar.</summary>
public class LoginRewardDisplay : Component
{
    const float TickSeconds = 0.4f;

    Text _titleText = null!, _quantityText = null!;
    Image? _rewardIcon;
    SceneObject _checkMark = null!;
    SceneObject? _newIcon, _infoIcon, _costumeIcon;
    Box _background = null!;
    string _readyStyle = "slot-ready", _doneStyle = "slot-done";
    /// <summary>
    /// Multiplies the size of the slot that can be collected now, so 1 leaves it unchanged.
    /// </summary>
    float _currentScale = 1;

    public void Setup(ContentReward reward, int day, LoginRewardDisplayCollectState state, Action onCollect)
    {
        var item = reward.crateItemData;
        var isTaken = state is LoginRewardDisplayCollectState.CurrentRewardCollected or LoginRewardDisplayCollectState.PastReward;
        _titleText.text = UILocalizationSettings.main.loginRewardDisplayTitleFormat.FormatLocalized(day);
        ShowPicture(item);
        if (reward.contentMode == UserData.Content.Permanent && !isTaken)
            RarityStyle.Cover(_background,
                DataManager.instance.coreConfigurationData.GetLoginRewardsBackingForCrateItemData(item, reward.contentMode));
        _checkMark.SetActive(isTaken);
        _newIcon?.SetActive(!isTaken && IsNew(item, reward.contentMode));
        var isCostume = item.GetProgressData() is CostumeData;
        _infoIcon?.SetActive(item.IsUnlock || isCostume);
        _costumeIcon?.SetActive(isCostume);
        // A single item shows its name, others a rounded count without separators, so 1500 reads
        // "x1500" in every language.
        _quantityText.text = item.isSingle
            ? item.GetRewardName() : "x" + item.generatedQuantity.ToString("0", CultureInfo.InvariantCulture);
        _quantityText.sceneObject.SetActive(!isTaken);
        if (isTaken)
            _background.style = _doneStyle;
        // Comes after the rarity cover, so the ready style is set last.
        if (state == LoginRewardDisplayCollectState.CurrentRewardAvailable)
            (_background.style, placement.scale) = (_readyStyle, placement.scale * _currentScale);
        SetupButton(reward, state == LoginRewardDisplayCollectState.CurrentRewardAvailable ? onCollect : null);
    }

    /// <summary>
    /// Without an icon the sprite isn't even looked up.
    /// </summary>
    protected virtual void ShowPicture(CrateItemDataBase item) => _rewardIcon?.sprite = item.GetRewardIcon();

    protected virtual bool IsNew(CrateItemDataBase item, UserData.Content contentMode) => item.IsUnlock && item.CanReward(contentMode);

    /// <summary>
    /// A null onCollect means that the day can't be collected now. The button then works only if
    /// the reward has an info dialog.
    /// </summary>
    void SetupButton(ContentReward reward, Action? onCollect)
    {
        var button = Get<Button>()!;
        var data = reward.crateItemData.GetProgressData();
        button.interactable = onCollect != null || HasInfo(reward.crateItemData, data);
        button.onClick.Add(onCollect ?? (() => DialogUtility.TryShowInfoDialogForSupportedTypes(data, reward.contentMode)));
    }

    // Cards have an info dialog only for costumes: the player knows the characters that cards are for.
    static bool HasInfo(CrateItemDataBase item, IProgressData? data) =>
        DialogUtility.IsInfoDialogSupportedForType(data) && (item.GetCrateContentType() != CrateContentType.Card || data is CostumeData);

    public void PlayCheckmarkAnimation() => Tween.Punch(_checkMark.placement, 0.5f, TickSeconds);
}
