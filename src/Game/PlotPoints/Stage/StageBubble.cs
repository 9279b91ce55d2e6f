namespace Gildenrow;

/// <summary>The speech bubble of one slot, or the one at an edge for speakers who are off screen.</summary>
public sealed class StageBubble : Component
{
    const float ShortestTail = 80;

    public string slot = "";
    public OffscreenBubbleType type;
    public Orientation orientation;

    // Hangs from its upper edge, and ends at the speaker's head.
    SceneObject? _tail;
    StageSlot? _speaker;

    // From 0 to 1 while the speaker comes in.
    float arrival => _speaker?.Get<Animator>() is { currentState: "Enter" } entrance ? Math.Min(1, entrance.stateTime) : 1;

    public bool Equals(OffscreenBubbleType type, Orientation orientation) =>
        slot == "" && this.type == type && this.orientation == orientation;

    public void Say(string text, StageSlot speaker)
    {
        _speaker = speaker;
        sceneObject.SetActive(true);
        GetInChildren<Text>()!.text = text;
    }

    protected override void OnLateFrame()
    {
        // Faint until somebody stands below it.
        Get<OpacityGroup>()?.alpha = arrival * arrival;
        if (_tail?.placement is { } tail && _speaker?.GetHeadHeight() is { } head)
            tail.SetHeight(Math.Max(ShortestTail, MathF.Round(-tail.ToLocal(new(tail.worldPosition.X, head)).Y)));
    }
}
