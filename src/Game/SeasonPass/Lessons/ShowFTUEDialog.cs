namespace Gildenrow;

/// <summary>Shows the introduction of the pass until it is closed.</summary>
public sealed class ShowFTUEDialog : PlotPointAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => Until.Called(done =>
        ScreenManager.instance.ShowDialogAsync<SeasonPassFTUEDialog>(nameof(SeasonPassFTUEDialog), false, false, dialog =>
        {
            dialog.onClosed += _ => done();
            dialog.Setup();
        }, onNotShown: done));
}
