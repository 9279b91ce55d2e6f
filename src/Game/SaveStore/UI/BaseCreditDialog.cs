namespace Gildenrow;

/// <summary>Shows what a gift brought. Some sources of gifts have a dialog of their own.</summary>
public abstract class BaseCreditDialog : DialogBase
{
    public virtual void Show(IEnumerable<Credit> credits, string message) { }
}
