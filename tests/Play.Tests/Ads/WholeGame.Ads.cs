namespace Gildenrow.Tests;

// Films, for every test that meets one.
public abstract partial class WholeGame
{
    protected void WaitForFilm() => PlayUntil(() => AdMediation.instance.isAdAvailable);

    /// <summary>Waits for the film that was asked for, and lets it run to its end five times as fast.</summary>
    protected void WatchFilm()
    {
        Play("wait-for FilmScreen");
        var film = Stage.FindFirst<FilmScreen>()!;
        film.Get<Animator>()!.speed = 5;
        PlayUntil(() => !film.isAlive);
        Play(0.5f);
    }
}
