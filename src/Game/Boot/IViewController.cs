namespace Gildenrow;

/// <summary>Shows the dialogs of a feature that has no scene object.</summary>
public interface IViewController
{
    void Initialize();
    void Reset();
}
