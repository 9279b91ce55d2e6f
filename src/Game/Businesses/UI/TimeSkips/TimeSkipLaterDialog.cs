/*
 * Tells how much time has passed and then leads on to TimeSkipCompleteDialog. Setup stores the
 * purchase with its currency offset group, and OK passes both to the next dialog, or releases the
 * offset if that one can't be shown.
 */
namespace Gildenrow;

/// <summary>"Some hours later": stands between buying a time skip and seeing what it brought.</summary>
public sealed class TimeSkipLaterDialog : TimeSkipStoryDialog
{
    Image _skipIcon = null!;
    Text _timeSkipText = null!;
    SceneObject _goButton = null!;

    public void Setup(TimeSkipPurchase timeSkipPurchase, int currencyOffsetGroupId)
    {
        Tell(timeSkipPurchase, currencyOffsetGroupId);
        // Hidden until the routine has waited one second, so the text is seen before the button.
        _goButton.SetActive(false);
        _skipIcon.sprite = timeSkipPurchase.timeSkipCardData.displaySprite;
        _timeSkipText.text = Length(UILocalizationSettings.main.timeSkipHoursLaterDialogText,
            UILocalizationSettings.main.timeSkipDaysLaterDialogText);
        StartRoutine(ShowGoButton());
    }

    IEnumerator ShowGoButton()
    {
        yield return new WaitSeconds(1);
        _goButton.SetActive(true);
    }

    public void HandleOkPressed()
    {
        // Kept in locals because this dialog closes before the next one is set up with them.
        var (purchase, groupId) = (_timeSkipPurchase, HandOn());
        // The street is seen again only when the last dialog has gone.
        var screens = ScreenManager.instance;
        screens.StayBlack();
        Close();
        screens.ShowDialogSync<TimeSkipCompleteDialog>("TimeSkipCompleteDialog", true, false, dialog => dialog.Setup(purchase, groupId),
            onNotShown: () => Release(groupId));
    }

    public override void HandleBackButtonPressed() => HandleOkPressed();

    public override void OnClosed(DialogBase dialog)
    {
        // Done on closing and not on OK, so the map is the screen behind whichever way this dialog
        // ends.
        ScreenManager.instance.ShowScreen(ScreenID.Map);
        base.OnClosed(dialog);
    }
}
