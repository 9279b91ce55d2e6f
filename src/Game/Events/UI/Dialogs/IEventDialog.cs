namespace Gildenrow;

/// <summary>A dialog of the event whose buttons a lesson can point at.</summary>
public interface IEventDialog
{
    SceneObject GetConfirmButton();
    SceneObject GetCancelButton();
    SceneObject GetCloseButton();
}
