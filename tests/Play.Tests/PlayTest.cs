using System.IO;
using Gildenrow.Tests.Street;

namespace Gildenrow.Tests;

/// <summary>The shipped game on a fresh street, played by its real buttons.</summary>
public abstract class PlayTest : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("gildenrow-play-").FullName + "/";
    protected readonly StreetGame game;

    protected PlayTest()
    {
        game = new StreetGame(_folder);
        // The game's own server, which never answers: no reason to keep anything from the player.
        BackendServiceCallConfiguration.main.Use("http://127.0.0.1:9/", "secret", isOwnServer: true);
    }

    public virtual void Dispose()
    {
        game.Dispose();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static UserData player => UserData.current!;
    protected static UserProgressData progress => player.currentUserDataProgress!;

    protected static Business Owned(string name) => player.businesses!.First(business => business.dataName == name);
    protected static AbstractCharacterData Person(string name) => DataManager.instance.allCharacterDatas.First(data => data.name == name);

    /// <summary>The taps that a scene of so many lines needs.</summary>
    protected static string Read(int lines) => "wait-for go-on 20\nwait 2.5\n" + string.Concat(Enumerable.Repeat("tap go-on\nwait 0.8\n", lines));

    protected void Play(string steps)
    {
        var answers = game.Run(steps);
        Assert.True(!answers.Contains("failed"), answers);
    }
}
