/*
 * Initialize registers the manager for reset, fills its list and starts the controllers in list
 * order; Reset passes the call on in that same order. The list outlives a reset, so Initialize
 * belongs to a single call: another would append a further controller and start the first again.
 */
namespace Gildenrow;

/// <summary>Shows the dialogs of a feature that has no scene object.</summary>
public interface IViewController
{
    void Initialize();
    void Reset();
}

public sealed class ZRWViewControllerManager : IResettable
{
    readonly List<IViewController> _viewControllers = [];

    public void Initialize()
    {
        this.RegisterForReset();
        _viewControllers.Add(new AbstractCharacterUnlockShardController());
        foreach (var controller in _viewControllers)
            controller.Initialize();
    }

    public void Reset()
    {
        foreach (var controller in _viewControllers)
            controller.Reset();
    }
}
