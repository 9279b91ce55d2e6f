/*
 * Builds a reward tile from a crate item whose quantity was already generated, rounding it down:
 * 12.9 shows as 12. An avatar that may not be shown yields null.
 */
namespace Gildenrow;

/// <summary>Makes tiles in place of cards, for the rows of the event's invitation.</summary>
public sealed class EventRewardTileFactory : CrateTemplateFactory
{
    AssetReferenceTemplate _tileTemplate = new();
    bool _infoIconState = true;

    public override SceneObject? GenerateCard(CrateItemDataBase data)
    {
        if (data is AvatarCrateItemData { avatarData.canBeShown: false })
            return null;
        var tile = Stage.Create<EventRewardTile>(_tileTemplate.asset!);
        tile.Show(data, data.IsUnlock ? 1 : Math.Floor(data.generatedQuantity));
        // Must follow Show, which sets the progress data that hasInfo reads.
        tile.SetInfoIconVisibility(_infoIconState && tile.hasInfo && data is not CardCrateItemData);
        return tile.sceneObject;
    }
}
