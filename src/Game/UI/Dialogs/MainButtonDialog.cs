namespace Gildenrow;

/// <summary>A dialog with one main button, which a lesson may point at.</summary>
public abstract class MainButtonDialog : DialogBase, IDuplicatable
{
    protected abstract Button mainButton { get; }

    /// <summary>The opening has been played, or there is none.</summary>
    public bool IsReadyToDuplicate() => Get<Animator>() is not { } opening || opening.stateTime >= 1;

    public SceneObject CreateVisualDuplicate() => Stage.Copy(mainButton.sceneObject);

    // Ignored while the dialog is still opening: the key was probably meant for the previous one.
    public override void HandleBackButtonPressed()
    {
        if (IsReadyToDuplicate())
            base.HandleBackButtonPressed();
    }
}
