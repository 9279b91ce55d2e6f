namespace Gildenrow;

/// <summary>Says what kind of loot belongs where.</summary>
public sealed class LootTargetMapping : Component
{
    LootType _lootType = null!;
    SceneObject _target = null!;

    public LootType lootType => _lootType;
    public SceneObject target => _target;
}
