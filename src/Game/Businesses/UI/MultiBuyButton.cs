namespace Gildenrow;

/// <summary>Switches between one customer a tap and as many as can be paid.</summary>
public class MultiBuyButton : Component
{
    Sprite? _x1Sprite;
    Sprite? _maxSprite;
    Image? _image;
    Button? _button;
    Text? _label;

    public string shownQuantity => _label?.text ?? "";

    protected override void OnCreated()
    {
        _image ??= Get<Image>();
        _button ??= Get<Button>();
        if (MultiBuyService.current is { } service)
            service.OnMultiBuyStateChanged += UpdateImage;
        UpdateImage();
    }

    protected override void OnDestroyed()
    {
        if (MultiBuyService.current is { } service)
            service.OnMultiBuyStateChanged -= UpdateImage;
    }

    public void HandlePressed()
    {
        MultiBuyService.current?.Next();
        AudioController.instance.PlayOneShot(DataManager.instance.audioConfigurationData.openMenu, 1);
    }

    public void Show(bool show)
    {
        if (_button != null)
            _button.interactable = show;
        if (_image != null)
            _image.colour = _image.colour.WithAlpha(show ? 1 : 0);
        if (Get<OpacityGroup>() is { } group)
            (group.alpha, group.takesTaps) = (show ? 1 : 0, show);
    }

    void UpdateImage()
    {
        if (MultiBuyService.current is not { } service)
            return;
        _image?.sprite = service.multiBuyState == MultiBuyState.x1 ? _x1Sprite : _maxSprite;
        _label?.text = service.MultiBuyText;
    }
}
