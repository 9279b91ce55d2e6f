/*
 * Sets up a stage: the template first, then its slots.
 */
namespace Gildenrow;

public sealed class SceneSetup : PlotPointGroupAction
{
    SetTemplate? _setTemplate;
    List<SetupSlot> _slotSetup = [];

    public override IEnumerable<PlotPointAction> subActions => _slotSetup.Prepend<PlotPointAction>(_setTemplate!);

    /// <summary>
    /// A new setup gets a template action but no slots yet.
    /// </summary>
    protected override void InitializeSubActions(PlotPointSequenceData owningData)
    {
        _setTemplate = (SetTemplate)Create(typeof(SetTemplate), owningData);
        PlotPointDialog.DropSharedOverlay();
    }
}
