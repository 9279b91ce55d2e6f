/*
 * Opens the main scene on the shipped content with a given sum of cash, then checks the cash
 * display and the dialog that asks before leaving. Enter builds the game and service objects by
 * hand and sets the current progress before it loads the scene; after that the test works through
 * the HudManager and ScreenManager instances.
 */
namespace Gildenrow.Tests;

public sealed class MainSceneTests : ShippedContentTest
{
    void Enter(double cash)
    {
        var data = Load();
        var game = new SceneObject("Game").Add<GameController>();
        (game.user, game.permanentContentProgression, game.eventContentProgression) =
            (new User(), new UserProgressData { cash = cash }, new UserProgressData());
        var services = new SceneObject("Services");
        Authored.With(services.Add<UserDataService>(), ("_contentMode", UserData.Content.Permanent));
        services.Add<SequenceService>();
        services.Add<GoalService>();
        UserData.current!.currentUserDataProgress = UserData.current.permanentUserDataProgress;
        Authored.With(data, ("isInitialized", true));
        GameScenes.Register();
        Scenes.Load("Gildenrow");
        HudManager.instance.Initialize();
        Assert.Empty(errors);
    }

    [Fact]
    public void The_street_opens_with_its_purses_and_asks_before_it_closes()
    {
        Enter(1.2345e18);
        // 1.2345e18 is 1.2345 quintillion, shown with two decimals and its unit in smaller type.
        Assert.Equal("1.23 <size=60%>quintillion</size>", HudManager.instance.idleCurrencyBar!.CashString);

        ScreenManager.instance.ShowDialogAsync<ExitConfirmDialog>("ExitConfirmDialog", true, false, dialog => dialog.Initialize());
        // The dialog opens asynchronously, so some frames have to pass before GetDialog can return
        // it.
        Step(frames: 4);
        var question = ScreenManager.instance.GetDialog<ExitConfirmDialog>()!;
        Assert.Contains("Leaving already?", question.GetAllInChildren<Text>().Select(text => text.text));
        question.GetAllInChildren<Button>()[0].Click();
        Assert.False(ScreenManager.instance.isDialogOpen);
        Assert.Empty(errors);
    }
}
