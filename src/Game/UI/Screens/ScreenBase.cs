namespace Gildenrow;

/// <summary>A full screen of the game. Subclasses call these from their overrides.</summary>
public abstract class ScreenBase : Component
{
    const string Leaving = "Leave";
    const float SecondsCovered = 0.22f;

    bool _isKept;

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

    /// <summary>Slides away if its clips know how, then sleeps, or goes for good. Nothing on it can be pressed meanwhile.</summary>
    public void Leave(bool isKept)
    {
        _isKept = isKept;
        if (Get<Animator>() is not { } animator || !animator.HasState(Leaving))
        {
            // What comes over it rises out of the dark: until then its picture stays.
            Afterimage.LeaveScreen(sceneObject, SecondsCovered, isCovered: ScreenManager.current is { isDimSeen: true });
            HandleLeft();
            return;
        }
        (Get<OpacityGroup>() ?? sceneObject.Add<OpacityGroup>()).takesTaps = false;
        animator.Play(Leaving);
    }

    /// <summary>The end of the clip calls this.</summary>
    public void HandleLeft()
    {
        if (_isKept)
            sceneObject.SetActive(false);
        else
            sceneObject.Destroy();
    }

    /// <summary>Also when it comes back while it still leaves.</summary>
    public void Enter()
    {
        sceneObject.SetActive(true);
        Get<OpacityGroup>()?.takesTaps = true;
        OnScreenEnter();
        placement.position = System.Numerics.Vector2.Zero;
        Get<Animator>()?.Play("Enter");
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
