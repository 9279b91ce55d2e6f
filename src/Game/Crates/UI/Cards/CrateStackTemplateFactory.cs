/*
 * Wraps the card that another factory makes in a CardStack, whose label then gives the amount. If
 * no card can be made, it logs an error and returns null before any stack is created.
 */
namespace Gildenrow;

/// <summary>Makes the card of a reward with its amount below.</summary>
public class CrateStackTemplateFactory : CardFactory<CrateItemDataBase>
{
    AssetReferenceCrateTemplateFactory _cardFactory = new();
    AssetReferenceTemplate _cardStackTemplate = new();

    /// <summary>
    /// Only these two get a count here; for others the label stays hidden until a caller fills it,
    /// for instance through RenderStackIfHidden.
    /// </summary>
    public bool CanDisplayStack(CrateItemDataBase? item) => item is CardCrateItemData or ShardCrateItemData;

    public override SceneObject? GenerateCard(CrateItemDataBase data, SceneObject? parent) => GenerateCard(data);

    public override SceneObject? GenerateCard(CrateItemDataBase data)
    {
        if (_cardFactory.asset?.GenerateCard<CardDisplayBase>(data) is not { } card)
        {
            Log.Error($"No card, no stack: {data.name}");
            return null;
        }
        var stack = Stage.Create<CardStack>(_cardStackTemplate.asset!);
        stack.InsertCard(card);
        // The cast drops any fraction, so 3.7 would read x3.
        if (CanDisplayStack(data))
            stack.RenderStackCount((int)data.generatedQuantity);
        return stack.sceneObject;
    }
}
