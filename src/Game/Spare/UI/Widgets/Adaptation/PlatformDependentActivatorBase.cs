namespace Gildenrow;

/// <summary>Switches something on or off on some systems only.</summary>
public abstract class PlatformDependentActivatorBase : Component
{
    public enum ActionType { Activate, Deactivate }

    ActionType _action;

    // As OperatingSystem.IsOSPlatform knows them: Windows, macOS, Linux.
    string[] _platforms = [];

    protected override void OnCreated()
    {
        if (_platforms.Any(OperatingSystem.IsOSPlatform))
            Apply(_action == ActionType.Activate);
    }

    protected abstract void Apply(bool on);
}
