namespace Quenmark.Core;

/// <summary>Lends an object to another parent; it goes home when this helper, or the host below it, is destroyed.</summary>
public sealed class ParentTransferHelper : Component
{
    static readonly Dictionary<SceneObject, ParentTransferHelper> _ownership = [];

    SceneObject? _target;
    SceneObject? _oldParent;
    SceneObject? _reparentedTo;
    int _oldSiblingIndex;

    public SceneObject? target => _target;

    public static ParentTransferHelper Transfer(SceneObject target, SceneObject newParent)
    {
        var helper = newParent.Add<ParentTransferHelper>();
        helper._target = target;
        helper._oldParent = target.parent;
        helper._oldSiblingIndex = target.siblingIndex;
        target.SetParent(newParent);
        helper._reparentedTo = newParent;
        _ownership[target] = helper;
        return helper;
    }

    protected override void OnDestroyed()
    {
        if (_target == null || !_ownership.TryGetValue(_target, out var owner))
            return;
        if (owner == this)
        {
            _ownership.Remove(_target);
            if (_target.isAlive && _oldParent.Exists())
            {
                _target.SetParent(_oldParent);
                _target.siblingIndex = _oldSiblingIndex;
            }
        }
        else if (owner._oldParent == _reparentedTo)
        {
            // Another helper has moved the object on from here: that one now returns it to its original parent.
            (owner._oldParent, owner._oldSiblingIndex) = (_oldParent, _oldSiblingIndex);
        }
    }
}
