/*
 * Explains a locked character in one of two ways: a general text if it has no shard data, or a
 * panel with shard icon, count and progress. A null character hides the whole display.
 */
namespace Gildenrow;

/// <summary>Tells how a locked character can be unlocked.</summary>
public sealed class LockedDetailsDisplay : Component
{
    Text _lockedCharacterDescription = null!, _shardDetailsText = null!, _shardProgressBarText = null!, _shardConversionDescription = null!;
    SceneObject _shardDetailsContainer = null!;
    Image _shardIcon = null!;
    Box _shardProgressBar = null!;

    public void Setup(AbstractCharacterData? stranger)
    {
        sceneObject.SetActive(stranger != null);
        if (stranger == null)
            return;
        var texts = UILocalizationSettings.main;
        var shards = stranger.shardData;
        _lockedCharacterDescription.text = texts.characterLockedDescription;
        _lockedCharacterDescription.sceneObject.SetActive(shards == null);
        _shardDetailsContainer.SetActive(shards != null);
        if (shards == null)
            return;
        var (held, needed) = (ShardService.GetShardCount(shards), ShardUtilities.GetRequiredShards(shards));
        _shardIcon.sprite = ServiceLocator.instance.GetService<ShardService>()?.GetShard(shards)?.GetSmallDisplayIcon();
        _shardDetailsText.text = texts.characterLockedShardDescription;
        _shardConversionDescription.text = texts.shardConversionInfoDescription;
        // The cast keeps the fraction: 30 of 40 fills 0.75. Holding 50 of 40 stops at 1, and a
        // need of zero counts as full without dividing. The text beside the bar is not capped and
        // reads 50/40.
        _shardProgressBar.fill = needed > 0 ? Math.Min(1, held / (float)needed) : 1;
        _shardProgressBarText.text = $"{held}/{needed}";
    }
}
