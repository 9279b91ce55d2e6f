namespace Gildenrow;

/// <summary>What loot flies to.</summary>
public interface ILootTarget
{
    Rectangle GetLootTargetWorldRect();
    void OnCollectableItemSpawned();
    void DidCollect();
}
