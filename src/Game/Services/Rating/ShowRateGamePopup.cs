/*
 * Runs up to three dialogs in turn within the story: the question, the stars, and a reminder for
 * later. The player's rateGameReminder decides whether any of it starts, and is read again after
 * the stars. Each Show is yielded, so the code below it sees what the player did.
 */
namespace Gildenrow;

/// <summary>Asks whether the player likes the game, and then for stars. After a "no" it never asks again, after Escape it does.</summary>
public sealed class ShowRateGamePopup : PopupAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var (player, texts, isNative) = (UserData.current!, UILocalizationSettings.main, NativeRateAppUtils.IsRateAppSupported());
        if (!player.rateGameReminder)
            yield break;
        var (title, question, yes, no) = isNative
            ? (texts.nativeRateGameTitle, texts.nativeRateGameContent, texts.nativeRateGameYesButton, texts.nativeRateGameNoButton)
            : (texts.likeGameDialogTitle, texts.likeGameContent, texts.likeGameButton, texts.hateGameButton);
        // Stays null when the dialog closes without either button; the flag is then untouched and
        // no event is sent.
        bool? answer = null;
        yield return Show<YesNoDialog>(plotPoint, "LikeGameDialog", dialog =>
        {
            dialog.Initialize(title, question, yes, no, () => answer = true, () => answer = false);
            dialog.AllowBackButtonDuringPlotPoints(DialogBase.DEFAULT_BACKBUTTON_DELAY);
        });
        if (answer is not { } likesIt)
            yield break;

        Vantry.Instance.SendEvent(new ZRWActionEvent("LikeGame", likesIt ? "yes" : "no"));
        // Two cases end here: a "no", and a "yes" where the system has its own prompt. Only a
        // "yes" without that prompt goes on to the stars.
        if (!likesIt || isNative)
        {
            if (likesIt)
                NativeRateAppUtils.RequestRateApp();
            // Cleared for both answers, so the check at the top ends later runs.
            player.rateGameReminder = false;
            yield break;
        }
        yield return Show<RateGameDialog>(plotPoint, RateGameDialog.Key, static dialog =>
        {
            dialog.Setup(isFTUE: true);
            dialog.AllowBackButtonDuringPlotPoints(DialogBase.DEFAULT_BACKBUTTON_DELAY);
        });
        // Still set if nothing cleared it while the stars were shown. The story doesn't wait for
        // this last dialog to close.
        if (player.rateGameReminder)
            yield return Show<RateLaterDialog>(plotPoint, "RateLaterDialog",
                static dialog => dialog.AllowBackButtonDuringPlotPoints(DialogBase.DEFAULT_BACKBUTTON_DELAY), waitForClose: false);
    }

    /// <summary>Offers the feedback page. No answer above leads here: whoever has said no is left in peace.</summary>
    public static IEnumerator AskForFeedback(IPlotPointDelegate plotPoint)
    {
        // The first button opens the feedback address; the second has no handler, so declining
        // does nothing more.
        var texts = UILocalizationSettings.main;
        return Show<YesNoDialog>(plotPoint, "YesNoDialog", dialog => dialog.Initialize(
            texts.leaveFeedbackDialogTitle, texts.leaveFeedbackContent, texts.leaveFeedbackButton, texts.dontLeaveFeedbackButton,
            static () => Machine.OpenAddress(DataManager.instance.coreConfigurationData.androidRateFeedbackUrl), null));
    }
}
