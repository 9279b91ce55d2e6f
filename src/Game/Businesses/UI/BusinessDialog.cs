/*
 * Holds the business that a dialog is about, for subclasses to set, and clears it on closing.
 */
namespace Gildenrow;

/// <summary>A dialog about one business.</summary>
public abstract class BusinessDialog : MainButtonDialog
{
    protected Business? _business;

    public Business? business => _business;

    public override void OnClosed(DialogBase dialog)
    {
        _business = null;
        base.OnClosed(dialog);
    }
}
