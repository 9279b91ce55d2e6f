namespace Gildenrow;

/// <summary>Knows the HUD target of each kind of loot, and keeps the pool of loot pieces.</summary>
public sealed class LootHudManager : Component
{
    List<LootTargetMapping> _lootTargets = [];
    readonly Dictionary<LootType, SceneObject> _targets = [];

    public static LootHudManager instance => InScene<LootHudManager>.instance;

    public ObjectPool items { get; private set; } = null!;

    /// <summary>Null for a kind of loot that has no target.</summary>
    public SceneObject? GetTarget(LootType type) => _targets.GetValueOrDefault(type);
    public void AddLootTarget(LootType key, SceneObject target) => _targets.Add(key, target);

    protected override void OnCreated()
    {
        // Loot that was in the air at the last reset will never land.
        LootExplosion.ClearAllLootSpriteReferences();
        foreach (var mapping in _lootTargets)
            AddLootTarget(mapping.lootType, mapping.target);
        // There is no design data when the template is opened by itself.
        if (DataManager.instance.lootConfigurationData is not { } settings)
            return;
        items = new ObjectPool(settings.lootItemTemplate!, sceneObject);
        for (var i = 0; i < settings.maxExplosionSprites; i++)
            items.Give(Stage.Create(settings.lootItemTemplate!, sceneObject));
    }
}
