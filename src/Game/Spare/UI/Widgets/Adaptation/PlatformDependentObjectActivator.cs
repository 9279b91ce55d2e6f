/*
 * Switches whole objects when the base class finds the running system in its list.
 */
namespace Gildenrow;

public sealed class PlatformDependentObjectActivator : PlatformDependentActivatorBase
{
    List<SceneObject> _objects = [];

    protected override void Apply(bool on) => _objects.ForEach(thing => thing.SetActive(on));
}
