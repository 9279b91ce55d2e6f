/*
 * Chooses between the permission dialog and an interstitial. Where no question is wanted or the
 * dialog was shown before, the ad comes at once; otherwise the season and the platform's status
 * decide.
 */
namespace Gildenrow;

public partial class CrateDialog
{
    const string DisplayedDialog = "displayedDialog";
    const int LastSeasonIndexWithoutAsking = 4;

    // Where the system wants to be asked for notifications, as the desktop does, that question comes before any interstitial.
    static void PopupNotificationDialog()
    {
        if (!Machine.asksForNotices || Preferences.GetNumber(DisplayedDialog) != 0)
        {
            ShowInterstitialAds();
            return;
        }
        // Index 4 still counts as early, and 5 is the first that may ask.
        var isLateSeason = UserData.current!.permanentUserDataProgress!.seasonIndex > LastSeasonIndexWithoutAsking;
        LocalNotificationService.instance?.platform.GetSettings(status =>
        {
            if (!isLateSeason || status is NotificationPermissionStatus.Authorized or NotificationPermissionStatus.Provisional)
                return;
            ScreenManager.instance.ShowDialogAsync<NotificationPermissionsDialog>(NotificationPermissionsDialog.Key, true, false, dialog =>
            {
                // Written only when the dialog exists, so an early return above leaves the
                // question open.
                Preferences.SetNumber(DisplayedDialog, 1);
                dialog.Initialize("");
            });
        });
    }
}
