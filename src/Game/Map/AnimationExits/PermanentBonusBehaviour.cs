namespace Gildenrow;

public sealed class PermanentBonusBehaviour : AnimationExitBehaviour
{
    protected override void OnStateExit() => Get<MapItemTimer>()?.FinishPermanentDisplay();
}
