/*
 * A badge with a fixed text, set when the notification list adds it; the list destroys the scene
 * object it returns.
 */
namespace Gildenrow;

/// <summary>The daily present waits in town.</summary>
public sealed class LoginRewardEventButtonNotification : Component, IEventButtonNotification
{
    Text _loginRewardText = null!;

    public void Initialize() => _loginRewardText.text = UILocalizationSettings.main.loginRewardsEventButtonNotificationText;
    public void CleanUp() { }
    public SceneObject GetNotificationObject() => sceneObject;
}
