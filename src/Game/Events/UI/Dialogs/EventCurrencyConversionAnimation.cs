namespace Gildenrow;

/// <summary>Enables the dialog's button when the liquor conversion animation has ended.</summary>
public sealed class EventCurrencyConversionAnimation : AnimationStateBehaviour
{
    protected override void OnStateExit()
    {
        Get<IEnableButtonAfterAnimation>()?.EnableButton();
        Get<Animator>()?.speed = 0;
    }
}
