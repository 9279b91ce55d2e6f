/*
 * Opens a shared message through the screen manager, whose callback fills in the texts once it
 * hands over the dialog, and tells which kinds of progress data count as fit for an info dialog.
 */
namespace Gildenrow;

/// <summary>Opens the small dialogs that the whole game shares.</summary>
public static class DialogUtility
{
    public static void ShowNoAdsAvailableDialog()
    {
        var texts = UILocalizationSettings.main;
        ScreenManager.instance?.ShowDialogAsync<BasicDialog>("BasicDialog", true, false, dialog => dialog.Initialize(
            texts.videoAdsNoAdsAvailableTitle, texts.videoAdsNoAdsAvailableContent, texts.okButton));
    }

    /// <summary>
    /// Null matches none of the types and gives false, while a subclass of a listed type gives
    /// true.
    /// </summary>
    public static bool IsInfoDialogSupportedForType(IProgressData? data) => data is CostumeData or Shard or AbstractCharacterData;

    [Seam("opens nothing")]
    public static bool TryShowInfoDialogForSupportedTypes(CardDisplayBase cardDisplay, UserData.Content contentMode) => false;

    /// <summary>
    /// False tells the caller that no dialog was opened.
    /// </summary>
    [Seam("opens nothing")]
    public static bool TryShowInfoDialogForSupportedTypes(IProgressData? progressData, UserData.Content contentMode) => false;

    [Seam("opens nothing")]
    public static void ShowAbstractCharacterInfoDialog(AbstractCharacterData data, UserData.Content contentMode) { }

    [Seam("opens nothing")]
    public static void ShowCostumeInfoDialog(CostumeData data, UserData.Content contentMode) { }

    [Seam("opens nothing")]
    public static void ShowShardInfoDialog(Shard shard, UserData.Content contentMode) { }
}
