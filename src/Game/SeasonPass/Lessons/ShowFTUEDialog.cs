namespace Gildenrow;

/// <summary>Shows the introduction of the pass until it is closed.</summary>
public sealed class ShowFTUEDialog : PopupAction
{
    public override IEnumerator Perform(IPlotPointDelegate plotPoint) =>
        Show<SeasonPassFTUEDialog>(plotPoint, nameof(SeasonPassFTUEDialog), static dialog => dialog.Setup(), showOverlay: false);
}
