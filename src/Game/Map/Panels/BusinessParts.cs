namespace Gildenrow;

// What a house may consist of, besides its picture.

/// <summary>A sign that hangs on the side of the street that its house stands on.</summary>
public sealed class BusinessSign : Component
{
    Image? _leftSign, _rightSign;

    public Image? leftSign => _leftSign;
    public Image? rightSign => _rightSign;

    public void SetSign(BusinessOrientation side)
    {
        if (side is not (BusinessOrientation.Left or BusinessOrientation.Right))
            return;
        _rightSign?.sceneObject.SetActive(side == BusinessOrientation.Right);
        _leftSign?.sceneObject.SetActive(side == BusinessOrientation.Left);
    }
}

/// <summary>The ground that a house stands on.</summary>
public sealed class BusinessFootprintImage : Component
{
    SceneObject? _imageGO;

    public void Show(bool isShown) => _imageGO?.SetActive(isShown);
}

/// <summary>A loop that starts somewhere in its middle, so that copies of it don't move in step.</summary>
public sealed class BusinessAnimation : Component
{
    SceneObject? _animationObject;
    Animator? _animator;
    string _stateName = "";
    float _offset;

    protected override void OnEnabled() => _animator?.Play(_stateName, _offset);

    public void Run(bool isRunning)
    {
        _animationObject?.SetActive(false);
        _animationObject?.SetActive(isRunning);
    }
}

/// <summary>The way to the next milestone.</summary>
public sealed class BusinessProgressBar : ProgressBar
{
    Box? _filling;
    SceneObject? _customerMaxTab;
    int maxCustomers = 1;

    public override float progress
    {
        get => base.progress;
        set
        {
            base.progress = value;
            var isFull = progress >= maxCustomers;
            _filling?.style = isFull ? "bar-gold" : "bar-fill";
            _customerMaxTab?.SetActive(isFull);
        }
    }
}

public sealed class BusinessImageDisplayComponent : ItemDisplayComponent
{
    Image? _businessImage;

    public override void Render(IProgressData data) => _businessImage?.sprite = (data as AbstractBusinessData)?.GetDisplayIcon();
}

public sealed class BusinessNameDisplayComponent : ItemDisplayComponent
{
    Text? _displayName;

    public override void Render(IProgressData data) => _displayName?.text = data.GetDisplayName().ToUpperInvariant();
}
