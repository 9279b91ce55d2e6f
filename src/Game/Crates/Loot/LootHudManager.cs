namespace Gildenrow;

/// <summary>Knows where on the HUD each kind of loot belongs, and keeps the pieces that rest.</summary>
public sealed class LootHudManager : Component
{
    List<LootTargetMapping> _lootTargets = [];
    readonly Dictionary<LootType, SceneObject> _targets = [];

    public static LootHudManager instance => InScene<LootHudManager>.instance;
    public static LootHudManager? current => InScene<LootHudManager>.current;

    public ObjectPool items { get; private set; } = null!;

    /// <summary>Nothing for a kind that has no place here.</summary>
    public SceneObject? GetTarget(LootType type) => _targets.GetValueOrDefault(type);
    public void AddLootTarget(LootType key, SceneObject target) => _targets.Add(key, target);

    protected override void OnCreated()
    {
        // What flew when the last game ended will never land.
        LootExplosion.ClearAllLootSpriteReferences();
        foreach (var mapping in _lootTargets)
            AddLootTarget(mapping.lootType, mapping.target);
        // Looked at alone, without a game, nothing flies here.
        if (DataManager.instance.lootConfigurationData is not { } settings)
            return;
        items = new ObjectPool(settings.lootItemTemplate!, sceneObject);
        for (var i = 0; i < settings.maxExplosionSprites; i++)
            items.Give(Stage.Create(settings.lootItemTemplate!, sceneObject));
    }
}
