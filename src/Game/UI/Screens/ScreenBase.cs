namespace Gildenrow;

/// <summary>A full screen of the game. Subclasses call these from their overrides.</summary>
public abstract class ScreenBase : Component
{
    public bool canInteract { get; private set; }
    public bool IsInitialized { get; private set; }

    public abstract void Initialize();

    public virtual void OnScreenEnter()
    {
        if (!IsInitialized)
        {
            Initialize();
            IsInitialized = true;
        }
        canInteract = true;
        if (AudioConfigurationData.gameMusicLoop is { } loop)
            AudioController.instance.PlayBackgroundMusic(loop, 1);
    }

    public virtual void OnScreenExit() => canInteract = false;
    public virtual void OnObscured() => canInteract = false;
    public virtual void OnUnobscured() => canInteract = true;

    /// <summary>Lists settle during their first frame; only then may the view be held at its ends.</summary>
    public static IEnumerator ClampScrollViewNextFrame(ScrollView scrollView)
    {
        yield return new WaitForEndOfFrame();
        scrollView.movement = ScrollMovement.Clamped;
    }
}
