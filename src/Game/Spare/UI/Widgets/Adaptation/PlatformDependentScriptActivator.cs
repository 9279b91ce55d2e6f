/*
 * Switches single components and leaves their objects active; a name without a match throws.
 */
namespace Gildenrow;

public sealed class PlatformDependentScriptActivator : PlatformDependentActivatorBase
{
    List<AuthoredMember> _scripts = [];

    protected override void Apply(bool on) => _scripts.ForEach(script => script.FindComponent(sceneObject).enabled = on);
}
