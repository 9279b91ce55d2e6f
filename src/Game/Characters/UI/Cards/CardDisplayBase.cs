/*
 * Gives cards a common press event, the content they are shown for and the data behind them. The
 * event carries the card itself, so one handler can serve many.
 */
namespace Gildenrow;

/// <summary>A card that can be pressed.</summary>
public abstract class CardDisplayBase : Component
{
    public event Action<CardDisplayBase>? onClick;

    public UserData.Content contentMode { get; protected set; }

    /// <summary>The data that the card shows.</summary>
    public IProgressData? progressData { get; protected set; }

    public void Setup(UserData.Content contentMode)
    {
        this.contentMode = contentMode;
        // Inactive children are included because an enabler hidden for one content must still hear
        // of a change to another.
        foreach (var enabler in GetAllInChildren<ContentSpecificEnabler>(includeInactive: true))
            enabler.SetContextAndUpdateState(contentMode);
    }

    public virtual void HandleCardPressed() => onClick?.Invoke(this);
}

public enum CardProgressDisplayMode { NONE, PROGRESS_BAR, STACK }
