/*
 * Shows an authored message and waits until it closes. Its texts are localized when the dialog is
 * filled, not earlier.
 */
namespace Gildenrow;

public sealed class ShowPopup : PopupAction
{
    LocalizableString _title = new(), _content = new(), _button = new();
    float _buttonShowSeconds = 0;

    public override IEnumerator Perform(IPlotPointDelegate plotPoint) => Show<FTUEDialog>(plotPoint, "FTUEDialog",
        dialog => dialog.Initialize(_title.GetLocalized(), _content.GetLocalized(), _button.GetLocalized(), _buttonShowSeconds));
}
