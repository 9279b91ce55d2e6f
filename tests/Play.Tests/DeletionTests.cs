using System.IO;

namespace Gildenrow.Tests;

public sealed class DeletionTests : WholeGame
{
    [Fact]
    public void A_player_who_types_the_word_is_forgotten_and_may_begin_anew()
    {
        PlayFirstStart();
        UserData.current!.idleCurrency = 5000;
        UserService.instance.SaveData();
        Play(2);
        File.WriteAllText(folder + "cache", "");

        Play("tap settings\nwait 1\ntap delete-account");
        PlayUntil(() => Helper.Named("delete") != null);
        var question = ScreenManager.instance.GetDialog<DeleteAccDialog>()!;
        question.GetInChildren<InputField>()!.text = "delete";
        Play("wait 0.6\ntap delete");
        Assert.Null(Helper.Named("DeleteAccInProgress(Clone)"));
        question.GetInChildren<InputField>()!.text = "DELETE";
        Tap("delete");

        PlayUntil(() => ScreenManager.instance.GetDialog<DeleteConfirmationDialog>() != null);
        Assert.False(File.Exists(folder + "cache"));
        Assert.Empty(Directory.GetFiles(folder, "local*"));
        var hasQuit = false;
        Machine.onQuitAsked += () => hasQuit = true;
        Tap("ok");
        Assert.True(hasQuit);
        Close();
        Assert.Empty(Directory.GetFiles(folder, "local*"));

        PlayFirstStart();
        Assert.Equal(10, UserData.current!.idleCurrency);
    }
}
