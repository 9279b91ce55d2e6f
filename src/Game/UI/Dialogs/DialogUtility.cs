/*
 * Opens the shared message and the info dialogs for characters, costumes, shards and rewards.
 * TryShowInfoDialogForSupportedTypes picks the dialog by the runtime type of the data, and the
 * info methods meet in ShowInfo, which hands the screen manager the key and the callback that
 * fills the dialog.
 */
namespace Gildenrow;

/// <summary>Opens the small dialogs that the whole game shares.</summary>
public static class DialogUtility
{
    public static void ShowNoAdsAvailableDialog()
    {
        var texts = UILocalizationSettings.main;
        // With no current screen manager the message is dropped.
        ScreenManager.current?.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog => dialog.Initialize(
            texts.videoAdsNoAdsAvailableTitle, texts.videoAdsNoAdsAvailableContent, texts.okButton));
    }

    /// <summary>
    /// Must name the same types as the switch in TryShowInfoDialogForSupportedTypes, or the answer
    /// and the result drift apart.
    /// </summary>
    public static bool IsInfoDialogSupportedForType(IProgressData? data) => data is CostumeData or Shard or AbstractCharacterData;

    public static bool TryShowInfoDialogForSupportedTypes(CardDisplayBase cardDisplay, UserData.Content contentMode) =>
        TryShowInfoDialogForSupportedTypes(cardDisplay.progressData, contentMode);

    public static bool TryShowInfoDialogForSupportedTypes(IProgressData? progressData, UserData.Content contentMode)
    {
        // Null falls to the default and gives false, like an unlisted type.
        switch (progressData)
        {
            case AbstractCharacterData character: ShowAbstractCharacterInfoDialog(character, contentMode); return true;
            case Shard shard: ShowShardInfoDialog(shard, contentMode); return true;
            case CostumeData costume: ShowCostumeInfoDialog(costume, contentMode); return true;
            default: return false;
        }
    }

    public static void ShowAbstractCharacterInfoDialog(AbstractCharacterData data, UserData.Content contentMode) =>
        ShowInfo<CharacterInfoDialog>("CharacterInfoDialog", dialog => dialog.Setup(data, contentMode));

    /// <summary>
    /// Shares the character's dialog; the type of the data selects the Setup overload.
    /// </summary>
    public static void ShowCostumeInfoDialog(CostumeData data, UserData.Content contentMode) =>
        ShowInfo<CharacterInfoDialog>("CharacterInfoDialog", dialog => dialog.Setup(data, contentMode));

    public static void ShowShardInfoDialog(Shard shard, UserData.Content contentMode) =>
        ShowInfo<ShardInfoDialog>("ShardInfoDialog", dialog => dialog.Setup(shard, contentMode));

    /// <summary>
    /// The switch above doesn't lead here, so callers with a crate item call it directly.
    /// </summary>
    public static void ShowRewardInfoDialog(CrateItemDataBase item, string frame) =>
        ShowInfo<RewardInfoDialog>(nameof(RewardInfoDialog), dialog => dialog.Show(item, frame));

    static void ShowInfo<T>(string key, Action<T> fill) where T : DialogBase =>
        ScreenManager.instance.ShowDialogAsync(key, true, false, fill, DialogBase.ROOT_DIALOG_LAYER);
}
