/*
 * Shows a button that opens the login calendar through LoginRewardService, if the feature is
 * accessible when the button starts. Without a service it is left as it is, with no text or
 * handler set.
 */
namespace Gildenrow;

/// <summary>Opens the calendar; hidden while there is none.</summary>
public sealed class OpenLoginRewardsButton : Component
{
    Text _buttonText = null!;

    protected override void OnStarted()
    {
        if (LoginRewardService.current is not { } service)
            return;
        _buttonText.text = UILocalizationSettings.main.openLoginRewardsButtonText;
        // Not updated later; a press goes through the service, which checks access again.
        sceneObject.SetActive(service.IsLoginRewardFlowAccessible());
        Get<Button>()!.onClick.Add(HandlePressed);
    }

    static void HandlePressed()
    {
        Vantry.Instance.SendEvent(new ZRWActionEvent("Daily Reward Clicked", UserDataService.instance.GetContentID()));
        LoginRewardService.instance.InvokeViewLoginRewards();
    }
}
