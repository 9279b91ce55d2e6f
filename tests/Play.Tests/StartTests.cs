/*
 * Plays whole games from the first start to the street and checks what resets, pauses and restarts
 * keep and what they leave behind. A test begins with PlayFirstStart, then resets or closes the
 * game and waits for IsOnTheStreet. For leaks, Remember takes weak references before the resets,
 * CountParts describes the stage after a reset, and Alive collects garbage and names the
 * survivors.
 */
using System.Runtime.CompilerServices;

namespace Gildenrow.Tests;

public sealed class StartTests : WholeGame
{
    [Fact]
    public void The_first_start_leads_through_terms_and_story_to_the_street_and_the_second_one_straight_there()
    {
        PlayFirstStart();
        Assert.Equal(10, UserData.current!.idleCurrency);
        // The server's first player has the uid 1, and odd ones belong to group A.
        PlayUntil(static () => UserData.current!.dazeVodazTestGroup == "A");
        Assert.False(UserData.current.isFirstStart);
        Assert.False(UserData.current.ShouldViewTos(DataManager.instance.coreConfigurationData.tosVersion));
        // Unlike the 10 of a new game, this amount can only come back from the save.
        UserData.current.idleCurrency = 4321;
        Close();

        OpenGame();
        PlayUntil(IsOnTheStreet);
        Assert.Equal(4321, UserData.current!.idleCurrency);
        PlayUntil(() => Preloader.current == null);
    }

    [Fact]
    public void Three_resets_leave_nothing_of_the_games_before()
    {
        PlayFirstStart();
        PlayUntil(() => Preloader.current == null);
        var first = Remember();
        var size = new List<string>();
        for (var reset = 0; reset < 3; reset++)
        {
            // The second call comes before a frame has passed and must not bring a second game.
            BaseGameController.instance.ResetGame();
            BaseGameController.instance.ResetGame();
            Play(0.1f);
            // Shows that the old game is gone; otherwise IsOnTheStreet could still be answered by
            // it.
            Assert.False(BaseGameController.instance.isInitialized);
            PlayUntil(IsOnTheStreet);
            Play(3);
            size.Add(CountParts());
        }
        Assert.Single(size.Distinct());
        // The second argument makes a failure name the types that were kept.
        Assert.True(Alive(first) is { Length: 0 }, Alive(first));
    }

    [Fact]
    public void A_reset_in_any_frame_of_the_start_begins_it_anew()
    {
        PlayFirstStart();
        // Each round strikes one frame later in the start. The half frame, 2.5 frames for 3, keeps
        // the wait clear of a frame's edge, where rounding could add or drop one.
        for (var frames = 3; frames < 86; frames++)
        {
            BaseGameController.instance.ResetGame();
            Play((frames - 0.5f) * FastRun.Frame);
        }
        PlayUntil(IsOnTheStreet);
        PlayUntil(() => Preloader.current == null);
        Assert.Single(Stage.FindAll<GameController>(includeInactive: true));
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_looks_away_or_leaves_between_two_games_loses_nothing(int frames)
    {
        PlayFirstStart();
        UserData.current!.idleCurrency = 4321;
        BaseGameController.instance.ResetGame();
        Play((frames - 0.5f) * FastRun.Frame);
        Stage.Pause(true);
        Stage.Pause(false);
        Play(0.2f);
        PlayUntil(IsOnTheStreet);
        Assert.Equal(4321, UserData.current!.idleCurrency);

        BaseGameController.instance.ResetGame();
        Play((frames - 0.5f) * FastRun.Frame);
        Close();
        OpenGame();
        PlayUntil(IsOnTheStreet);
        Assert.Equal(4321, UserData.current!.idleCurrency);
        Assert.Empty(errors);
    }

    // In methods of their own: a local variable would keep what it named.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static List<(string name, WeakReference part)> Remember() =>
        Stage.FindAll<Component>(includeInactive: true)
            .Where(part => part.sceneObject.name is not ("ThreadUtilityProxy" or "PersistentTaskManager" or "Attribution(Clone)"))
            .Select(part => (part.GetType().Name, new WeakReference(part))).ToList();

    static string CountParts() => Count(Stage.FindAll<Component>(includeInactive: true).Select(part => part.GetType().Name));

    /// <summary>
    /// Sorted as text, so the order of finding has no effect: Button, Image, Button gives "1
    /// Image", then "2 Button".
    /// </summary>
    static string Count(IEnumerable<string> names) =>
        string.Join('\n', names.CountBy(name => name).Select(kind => $"{kind.Value} {kind.Key}").Order());

    /// <summary>
    /// One collection isn't enough: what a finalizer lets go can only be collected in a later pass.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static string Alive(List<(string name, WeakReference part)> parts)
    {
        for (var pass = 0; pass < 3; pass++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        return Count(parts.Where(part => part.part.IsAlive).Select(part => part.name));
    }
}
