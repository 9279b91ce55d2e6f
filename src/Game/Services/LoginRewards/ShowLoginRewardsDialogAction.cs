namespace Gildenrow;

/// <summary>Opens the calendar of presents. The story goes on without waiting for it.</summary>
public sealed class ShowLoginRewardsDialogAction : PlotPointAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint)
    {
        var service = LoginRewardService.instance;
        service.SetFTUEComplete();
        if (ConnectionTester.isConnected)
            yield return Until.Called(done => LoginRewardsUIUtility.LoadLoginRewardsWithActivityIndicator(rewards =>
            {
                service.loginRewardFlowController.ShowAtOnce(rewards);
                done();
            }, _ => done()));
    }
}
