namespace Gildenrow;

/// <summary>A badge on the event button.</summary>
public interface IEventButtonNotification
{
    void Initialize();
    void CleanUp();
    SceneObject GetNotificationObject();
}
