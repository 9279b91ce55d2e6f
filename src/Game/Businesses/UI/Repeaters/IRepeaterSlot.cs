namespace Gildenrow;

/// <summary>A place on the map where a repeater stands, with its capsule and its button.</summary>
public interface IRepeaterSlot
{
    SceneObject SlotObject { get; }
    Placement? RepeaterTimerContainer { get; }
    MapItemTimer? RepeaterTimer { get; }
    Button? CollectButton { get; }
    void ForceShowRepeaterTimer();
}
