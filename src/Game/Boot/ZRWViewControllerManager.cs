/*
 * Starts two controllers in list order once the manager is registered for reset, and passes each
 * later Reset on to both. They stay in the list, so a second Initialize would double them.
 */
namespace Gildenrow;

public sealed class ZRWViewControllerManager : IResettable
{
    readonly List<IViewController> _viewControllers = [];

    public void Initialize()
    {
        this.RegisterForReset();
        _viewControllers.AddRange([new AbstractCharacterUnlockShardController(), new SoldCrateController()]);
        foreach (var controller in _viewControllers)
            controller.Initialize();
    }

    public void Reset()
    {
        foreach (var controller in _viewControllers)
            controller.Reset();
    }
}
