using System.Numerics;

namespace Gildenrow;

/// <summary>One burst of flying loot.</summary>
public class LootExplosion
{
    public readonly record struct SpawnParameters(Vector3 position, string layer)
    {
        public SpawnParameters(float x, float y, float z, string layer) : this(new Vector3(x, y, z), layer)
        {
        }
    }

    public readonly record struct VantryParameters(bool sendEvent, string source, string subSource);

    /// <summary>Landing loot hands back what the HUD holds back for it, or is granted only then.</summary>
    public readonly record struct OffsetParameters(bool isOffset, int groupId);

    [Seam("lands at once: grants or hands back everything, then calls the three callbacks")]
    public static LootExplosion Explode(LootType? lootType, object amountOrData, SpawnParameters spawnParameters,
        VantryParameters vantryParameters, OffsetParameters offsetParameters,
        Action? onLootsSpawned = null, Action? onExplosionComplete = null, Action? onAllItemsCollected = null)
    {
        if (offsetParameters.isOffset)
            lootType?.RemoveOffset(amountOrData, offsetParameters.groupId);
        else
            lootType?.Give(amountOrData, UserDataService.instance.contentMode);
        onLootsSpawned?.Invoke();
        onExplosionComplete?.Invoke();
        onAllItemsCollected?.Invoke();
        return new();
    }

    [Seam("nothing is in the air")]
    public void RecycleItemsNow() { }

    [Seam("nothing is in the air")]
    public static void ClearLootSpriteReferencesOfType(LootType? lootType) { }

    [Seam("nothing is in the air")]
    public static void ClearAllLootSpriteReferences() { }
}
