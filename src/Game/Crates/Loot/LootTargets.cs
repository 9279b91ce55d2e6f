/*
 * Resolves a kind of loot to the HUD object it flies to: OnCreated fills the dictionary from the
 * configured pairs, GetTarget reads it, and an ILootTarget on that object supplies the landing
 * area.
 */
namespace Gildenrow;

/// <summary>What loot flies to.</summary>
public interface ILootTarget
{
    Rectangle GetLootTargetWorldRect();
    void OnCollectableItemSpawned();
    void DidCollect();
}

public class LootTarget : Component, ILootTarget
{
    /// <summary>
    /// Gives the smallest upright rectangle around the corners, so a rotated target still gets a
    /// width and height that cover it.
    /// </summary>
    public virtual Rectangle GetLootTargetWorldRect()
    {
        var corners = placement.WorldCorners();
        var (left, bottom) = (corners.Min(corner => corner.X), corners.Min(corner => corner.Y));
        return new(left, bottom, corners.Max(corner => corner.X) - left, corners.Max(corner => corner.Y) - bottom);
    }

    public virtual void OnCollectableItemSpawned() { }
    public virtual void DidCollect() { }
}

public class LootTargetMapping
{
    LootType? _lootType;
    SceneObject? _target;

    public LootType? lootType => _lootType;
    public SceneObject? target => _target;
}

/// <summary>Knows where on the HUD each kind of loot belongs.</summary>
public class LootHudManager : Component, IResettable
{
    LootTargetMapping[] _lootTargets = [];
    readonly Dictionary<LootType, SceneObject> _targets = [];

    public static LootHudManager instance => InScene<LootHudManager>.instance;

    /// <summary>
    /// Throws for a kind that was never added, such as one whose mapping OnCreated skipped as
    /// incomplete.
    /// </summary>
    public SceneObject GetTarget(LootType type) => _targets[type];
    public void AddLootTarget(LootType key, SceneObject target) => _targets.Add(key, target);
    public void Reset() { }

    protected override void OnCreated()
    {
        foreach (var mapping in _lootTargets)
            if (mapping is { lootType: { } type, target: { } target })
                AddLootTarget(type, target);
    }
}
