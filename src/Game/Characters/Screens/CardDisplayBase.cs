/*
 * Passes a press on to the listeners of onClick with the card itself, and keeps the content given
 * to Setup.
 */
namespace Gildenrow;

/// <summary>A card that can be pressed.</summary>
public abstract class CardDisplayBase : Component
{
    public event Action<CardDisplayBase>? onClick;

    public UserData.Content contentMode { get; private set; }

    public void Setup(UserData.Content contentMode) => this.contentMode = contentMode;

    public virtual void HandleCardPressed() => onClick?.Invoke(this);
}
