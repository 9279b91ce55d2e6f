/*
 * Lets its scene object outlive scene changes; Destroy removes that whole object.
 */
namespace Quenmark.Core;

public sealed class KeepAcrossScenes : Component
{
    protected override void OnStarted() => sceneObject.KeepAcrossScenes();

    public new void Destroy() => sceneObject.Destroy();
}
