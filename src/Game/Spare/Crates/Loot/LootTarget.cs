/*
 * Offers its own placement as the target; both callbacks do nothing unless overridden.
 */
namespace Gildenrow;

public class LootTarget : Component, ILootTarget
{
    public virtual Rectangle GetLootTargetWorldRect() => placement.worldRect;
    public virtual void OnCollectableItemSpawned() { }
    public virtual void DidCollect() { }
}
