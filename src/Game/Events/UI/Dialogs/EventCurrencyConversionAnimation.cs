namespace Gildenrow;

/// <summary>When the liquor has been seen to turn, the dialog may be answered.</summary>
public sealed class EventCurrencyConversionAnimation : AnimationExitBehaviour
{
    protected override void OnStateExit()
    {
        Get<IEnableButtonAfterAnimation>()?.EnableButton();
        Get<Animator>()?.speed = 0;
    }
}
