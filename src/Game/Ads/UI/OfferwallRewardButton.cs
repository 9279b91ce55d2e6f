namespace Gildenrow;

/// <summary>Waits on the map while there are earned coins to claim.</summary>
public sealed class OfferwallRewardButton : Component
{
    protected override void OnEnabled() => ActivateRewardButton();

    public void ActivateRewardButton()
    {
        foreach (var child in sceneObject.children.ToArray())
            child.SetActive(OfferwallTapjoy.current is { offerwallRewardsInQueue.Count: > 0 });
    }

    public void OnPressed()
    {
        // A second dialog would show, and grant, the first one's coins again.
        if (OfferwallTapjoy.current is not { offerwallRewardsInQueue.Count: > 0, offerwallRewardsInProcess.Count: 0 } offerwall)
            return;
        offerwall.MoveRewardsFromQueueToProcess();
        ScreenManager.instance.ShowDialogThen<OfferwallCompleteDialog>("OfferwallCompleteDialog", dialog =>
        {
            dialog.Setup(TotalRewardsAmount());
            UISounds.Play(sounds => sounds.popupOpen);
        }, offerwall.ReturnRewardsToQueue);
    }

    public double TotalRewardsAmount() => OfferwallTapjoy.current?.offerwallRewardsInProcess.Sum(reward => (double)reward.amount) ?? 0;
}
