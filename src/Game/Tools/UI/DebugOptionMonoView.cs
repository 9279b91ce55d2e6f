namespace Gildenrow;

/// <summary>The toggle of one choice. Its object is named after the choice, so that a script can tap it.</summary>
public sealed class DebugOptionMonoView : Component
{
    Text _errorName = null!;
    Toggle _toggle = null!;
    DebugOption? _option;

    public void Setup(DebugOption option)
    {
        _option = option;
        sceneObject.name = _errorName.text = option.ID;
        ErrorOnChanged();
        option.OnChanged += ErrorOnChanged;
        _toggle.onChanged += OnToggleChanged;
    }

    // Quietly: a toggle that goes off because another was chosen must not write that back.
    public void ErrorOnChanged() => _toggle.SetQuietly(_option!.IsActive);

    public void OnToggleChanged(bool isOn) => _option!.IsActive = isOn;

    protected override void OnDestroyed() => _option?.OnChanged -= ErrorOnChanged;
}
