namespace Gildenrow;

/// <summary>The sparkle on the fight's crate, during which its prize count goes up.</summary>
public sealed class PrizeSparkle : Component
{
    Text? _prizeCountText;
    Action? _onAnimationComplete;
    int _newPrizeCount;

    public void Setup(Action? onAnimationComplete, int newPrizeCount) =>
        (_onAnimationComplete, _newPrizeCount) = (onAnimationComplete, newPrizeCount);

    /// <summary>Called by the animation at its brightest.</summary>
    public void HandlePrizeCountUpdate() => _prizeCountText?.text = $"x{_newPrizeCount}";

    public void HandleAnimationComplete() => _onAnimationComplete?.Invoke();

    public void CleanUp() => _onAnimationComplete = null;
}

public sealed class PrizeSparkleBehaviour : AnimationStateBehaviour
{
    protected override void OnStateExit() => Get<PrizeSparkle>()?.HandleAnimationComplete();
}

/// <summary>The cards that fly into the boss's crate.</summary>
public sealed class BossPrizeItem : Component
{
    Action? _onAnimationComplete;

    public void Setup(Action onAnimationComplete) => _onAnimationComplete = onAnimationComplete;
    public void HandleAnimationComplete() => _onAnimationComplete?.Invoke();
    public void CleanUp() => _onAnimationComplete = null;
}

public sealed class BossPrizeItemBehaviour : AnimationStateBehaviour
{
    protected override void OnStateExit() => Get<BossPrizeItem>()?.HandleAnimationComplete();
}
