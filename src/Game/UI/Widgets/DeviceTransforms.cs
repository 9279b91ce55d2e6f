/*
 * Adjusts objects to the device or screen once, when they are created. DeviceTransformBase asks
 * isMeant, which its subclasses answer by device model or aspect ratio, and if so runs the values
 * of the placement through one ToggleableSetting each. A setting that isn't enabled returns its
 * input, so only authored ones have an effect. CanvasScaleOffsetter works on its own and resizes
 * by comparing two aspect ratios.
 */
using System.Globalization;
using System.Numerics;

namespace Gildenrow;

public enum ToggleableSettingBehaviour { Override, Additive, Multiplicative, Subtractive }

/// <summary>What becomes of a value on some screens. Off until it is authored, as in "Additive 0 40".</summary>
public sealed class ToggleableSetting : IAuthoredText
{
    /// <summary>
    /// In the order of ToggleableSettingBehaviour, whose value is the index.
    /// </summary>
    static readonly Func<Vector2, Vector2, Vector2>[] Operators =
        [(_, value) => value, (input, value) => input + value, (input, value) => input * value, (input, value) => input - value];

    public bool enabled { get; set; }
    public Vector2 value { get; set; }
    public ToggleableSettingBehaviour behaviour { get; private set; }

    public Vector2 Evaluate(Vector2 input, bool flip = false) => enabled ? Operators[(int)behaviour](input, flip ? -value : value) : input;
    /// <summary>
    /// Both components start out equal and X is taken, so only the first authored number counts
    /// here.
    /// </summary>
    public float Evaluate(float input, bool flip = false) => Evaluate(new Vector2(input), flip).X;

    public void SetText(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = parts.Skip(1).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        behaviour = Enum.Parse<ToggleableSettingBehaviour>(parts[0]);
        // A single number serves for both: "Override 5" gives (5, 5), "Additive 0 40" gives (0,
        // 40). Without a number this throws.
        value = new Vector2(numbers[0], numbers[^1]);
        enabled = true;
    }
}

/// <summary>Places its object differently on some screens, and shows or hides others.</summary>
public abstract class DeviceTransformBase : Component
{
    ToggleableSetting _scale = new(), _rotation = new(), _position = new(), _anchoredPosition = new(), _pivot = new(),
        _width = new(), _height = new(), _left = new(), _right = new(), _top = new(), _bottom = new();
    List<SceneObject> _activateObjects = [], _deactivateObjects = [];

    protected abstract bool isMeant { get; }

    protected override void OnCreated()
    {
        if (isMeant)
            ApplyAllTransforms();
    }

    /// <summary>
    /// Each step reads the placement as the steps before have left it, so changing their order can
    /// change the result.
    /// </summary>
    void ApplyAllTransforms()
    {
        var place = placement;
        place.scale = _scale.Evaluate(place.scale);
        place.rotation = _rotation.Evaluate(place.rotation);
        place.localPosition = _position.Evaluate(place.localPosition);
        place.position = _anchoredPosition.Evaluate(place.position);
        place.pivot = _pivot.Evaluate(place.pivot);
        place.sizeDelta = new Vector2(_width.Evaluate(place.sizeDelta.X), _height.Evaluate(place.sizeDelta.Y));
        place.offsetMin = new Vector2(_left.Evaluate(place.offsetMin.X), _bottom.Evaluate(place.offsetMin.Y));
        // Right and top values are negated first, so "Additive 20" changes these offsets by -20.
        place.offsetMax = new Vector2(_right.Evaluate(place.offsetMax.X, flip: true), _top.Evaluate(place.offsetMax.Y, flip: true));
        _activateObjects.ForEach(thing => thing.SetActive(true));
        // Comes last, so an object in both lists ends up hidden.
        _deactivateObjects.ForEach(thing => thing.SetActive(false));
    }
}

public sealed class DeviceModelTransform : DeviceTransformBase
{
    DeviceModel _device;
    bool _affectAllOtherDevices;

    /// <summary>
    /// The flag turns the answer round: with it set, the transform is meant for devices other than
    /// _device.
    /// </summary>
    protected override bool isMeant => DeviceUtilities.IsDevice(_device) != _affectAllOtherDevices;
}

public sealed class DeviceAspectTransform : DeviceTransformBase
{
    public enum ActivationBehaviour { OnlySpecifiedAspect, SpecifiedAspectAndWider, SpecifiedAspectAndThinner, WiderThanSpecified, ThinnerThanSpecified }

    float _specifiedAspectRatio;
    ActivationBehaviour _activatesOn;

    protected override bool isMeant
    {
        get
        {
            // Above 0 the screen is wider than specified, below 0 thinner: 1080 by 1920 against
            // 0.75 gives -0.1875. Differences under 0.0001 count as the same, because the division
            // may not come out exact.
            var wider = Screen.size.X / Screen.size.Y - _specifiedAspectRatio;
            var isSame = Math.Abs(wider) < 0.0001f;
            return _activatesOn switch
            {
                ActivationBehaviour.OnlySpecifiedAspect => isSame,
                ActivationBehaviour.SpecifiedAspectAndWider => isSame || wider > 0,
                ActivationBehaviour.SpecifiedAspectAndThinner => isSame || wider < 0,
                ActivationBehaviour.WiderThanSpecified => !isSame && wider > 0,
                _ => !isSame && wider < 0,
            };
        }
    }
}

/// <summary>Keeps its share of the screen when that is taller or wider than the one it was drawn for.</summary>
public sealed class CanvasScaleOffsetter : Component
{
    Vector2 _refRatio = new(1080, 1920);

    /// <summary>
    /// The reference of 1080 by 1920 is 0.5625; a screen of 1080 by 2400 is 0.45, so the size is
    /// multiplied by 1.25.
    /// </summary>
    protected override void OnCreated() => placement.sizeDelta *= _refRatio.X / _refRatio.Y / (Screen.size.X / Screen.size.Y);
}
