namespace Gildenrow;

/// <summary>Puts a character in its current costume, or a given template, into a slot of the stage.</summary>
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
