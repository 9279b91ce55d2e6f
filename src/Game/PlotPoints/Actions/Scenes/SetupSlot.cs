namespace Gildenrow;

/// <summary>Somebody comes onto the stage: a person in the costume of their choice, or a picture.</summary>
public sealed class SetupSlot : PlotPointAction
{
    string _slotName = "", _characterName = "";
    AssetReferenceTemplate _costume = new();
    AssetReferenceAbstractCharacterData _abstractCharacter = new();
    bool _flip;

    public override void PreviewPerform(IPlotPointDelegate plotPoint)
    {
        if ((_costume.asset ?? _abstractCharacter.asset?.currentCostume?.puppetTemplate) is { } puppet)
            plotPoint.SetUpSlot(_slotName, _characterName, puppet, _flip);
    }
}
