/*
 * On creation, asks the subclass through isMeant whether this screen is concerned, and if so
 * applies the authored settings to the placement. Objects, components and methods follow in that
 * order. ApplyAllTransforms can also be called directly, which skips the isMeant check.
 */
using System.Numerics;

namespace Gildenrow;

/// <summary>Places its object differently on some screens, and shows or hides others.</summary>
public abstract class DeviceTransformBase : Component
{
    /// <summary>
    /// A setting that was not authored is off and returns its input, so that part of the placement
    /// keeps its value.
    /// </summary>
    ToggleableSetting _scale = new(), _rotation = new(), _position = new(), _anchoredPosition = new(), _pivot = new(),
        _width = new(), _height = new(), _left = new(), _right = new(), _top = new(), _bottom = new();
    List<SceneObject> _activateObjects = [], _deactivateObjects = [];
    List<AuthoredMember> _enableComponents = [], _disableComponents = [], _methods = [];

    protected abstract bool isMeant { get; }
    protected virtual bool offsetByNotch => false;

    protected override void OnCreated()
    {
        if (isMeant)
            ApplyAllTransforms(offsetByNotch ? DeviceUtilities.Instance : null);
    }

    /// <summary>
    /// Works the band into the setting's stored value: "Additive 10 top" with a band 90 high
    /// becomes 100. A second run would start from 100 and give 190, so this should run once for
    /// each object.
    /// </summary>
    void OffsetByNotch(DeviceUtilities device)
    {
        _anchoredPosition.OffsetByNotch(device, band => new(0, band.height));
        _width.OffsetByNotch(device, band => new(band.width));
        foreach (var setting in new[] { _height, _top, _bottom })
            setting.OffsetByNotch(device, band => new(band.height));
    }

    /// <param name="notched">The device whose bands count; none leaves them out.</param>
    public void ApplyAllTransforms(DeviceUtilities? notched)
    {
        // Has to come before the settings are evaluated below, as it changes their values.
        if (notched != null)
            OffsetByNotch(notched);
        var place = placement;
        // Each step reads the placement as the steps before left it, so keep the order.
        place.scale = _scale.Evaluate(place.scale);
        place.rotation = _rotation.Evaluate(place.rotation);
        place.localPosition = _position.Evaluate(place.localPosition);
        place.position = _anchoredPosition.Evaluate(place.position);
        place.pivot = _pivot.Evaluate(place.pivot);
        place.sizeDelta = new Vector2(_width.Evaluate(place.sizeDelta.X), _height.Evaluate(place.sizeDelta.Y));
        place.offsetMin = new Vector2(_left.Evaluate(place.offsetMin.X), _bottom.Evaluate(place.offsetMin.Y));
        // The right and top edges move inwards when their offsets fall, so the sign is flipped: an
        // additive 20 on 0 gives -20, and a positive value insets on all four sides.
        place.offsetMax = new Vector2(_right.Evaluate(place.offsetMax.X, flip: true), _top.Evaluate(place.offsetMax.Y, flip: true));
        _activateObjects.ForEach(thing => thing.SetActive(true));
        _deactivateObjects.ForEach(thing => thing.SetActive(false));
        // Finds components on inactive objects too, but a name without a match throws and the
        // remaining steps are skipped.
        _enableComponents.ForEach(member => member.FindComponent(sceneObject).enabled = true);
        _disableComponents.ForEach(member => member.FindComponent(sceneObject).enabled = false);
        // Last, so that the methods meet the finished placement and states.
        _methods.ForEach(member => member.Invoke(sceneObject));
    }
}
