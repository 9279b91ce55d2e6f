/*
 * Covers the message dialog, the hidden device display behind the help title, and the service that
 * shows an indicator while activities run. Callbacks write into _answers, so a test can check both
 * which of them ran and in what order. Dialogs come from Open in the base class, whose templates
 * name the object of a part after the field that holds it; IsShown relies on that.
 */
namespace Gildenrow.Tests;

public class CommonDialogTests : ScreenTest
{
    readonly List<string> _answers = [];

    static bool IsShown(DialogBase dialog, string part) => dialog.sceneObject.Find(part)!.activeSelf;

    [Theory]
    [InlineData(false, "cancel")]
    [InlineData(true, "")]
    public void BackAnswersAMessageOnlyWhereItCanBeCancelled(bool hideCancel, string expected)
    {
        var dialog = Open<BasicDialog>();
        // The cancel callback is passed before the ok callback. With the cancel button hidden,
        // going back still closes the dialog but calls neither.
        dialog.Initialize("title", "content", "ok", () => _answers.Add("cancel"), () => _answers.Add("ok"), hideCancel);
        PressBack();
        Assert.Equal((expected, false), (string.Join(" ", _answers), dialog.isAlive));
    }

    [Fact]
    public void TheRedButtonTakesThePlaceOfOk()
    {
        var dialog = Open<BasicDialog>();
        dialog.Initialize("title", "content", "Delete", null, null, useRedButton: true);
        Assert.Equal((false, true), (IsShown(dialog, "_okButton"), IsShown(dialog, "_redButton")));
        Assert.Equal("Delete", dialog.sceneObject.Find("_redButtonText")!.Get<Text>()!.text);
    }

    [Theory]
    [InlineData(0.1f, 5, true)]
    [InlineData(0.1f, 4, false)]
    [InlineData(0.6f, 8, false)]
    public void QuickTapsOnTheHelpTitleShowTheDevice(float interval, int taps, bool isShown)
    {
        var help = Open<HelpDialog>();
        for (var tap = 0; tap < taps; tap++)
        {
            // The pause comes before the tap, so interval is the time between two taps. Five taps
            // 0.1 apart are enough, four are not, and eight taps 0.6 apart do not add up.
            Step(interval);
            help.HandleTitlePressed();
        }
        Step(frames: 3);
        Assert.Equal(isShown, screens.GetDialog<BasicDialog>() != null);
    }

    /// <summary>
    /// A record compares by value, so a new Purchase with the same id ends the activity that
    /// another instance started.
    /// </summary>
    sealed record Purchase(int activityId) : IActivity;

    [Fact]
    public void AnActivityThatEndedBeforeItsIndicatorCameNeverBegins()
    {
        var service = new ActivityIndicatorService();
        service.StartActivity(new Purchase(1), () => _answers.Add("first shown"), () => _answers.Add("first failed"));
        service.EndActivity(new Purchase(1));
        service.StartActivity(new Purchase(2), () => _answers.Add("second shown"), () => _answers.Add("second failed"));
        service.StartActivity(new Purchase(3), () => _answers.Add("third shown"), () => _answers.Add("third failed"));
        Assert.Equal(["third shown"], _answers);
        // The call fails at once or after its retries, by which address the test before left behind.
        for (var frame = 0; frame < 600 && _answers.Count < 2; frame++)
            Step();
        Assert.Equal(["third shown", "second failed"], _answers);
        Assert.NotNull(screens.GetDialog<ActivityIndicatorDialog>());
        // Activities 2 and 3 are both still open, the failed one included, so both are ended
        // before the indicator is expected to be gone.
        service.EndActivity(new Purchase(2));
        service.EndActivity(new Purchase(3));
        Assert.Null(screens.GetDialog<ActivityIndicatorDialog>());
    }
}
