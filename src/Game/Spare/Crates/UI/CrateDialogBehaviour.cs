namespace Gildenrow;

/// <summary>Ends the entrance of the dialog's card.</summary>
public sealed class CrateDialogBehaviour : AnimationStateBehaviour
{
    protected override void OnStateEnter() => Get<CrateDialog>()?.HandleAnimationComplete();
}

/// <summary>Shows one item of a crate, and waits for its entrance to end.</summary>
public interface ICrateItemDisplay
{
    void HandleAnimationComplete();
}

public sealed class CrateDialogItemBehaviour : AnimationStateBehaviour
{
    protected override void OnStateEnter() => Get<ICrateItemDisplay>()?.HandleAnimationComplete();
}
