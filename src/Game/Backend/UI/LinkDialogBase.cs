namespace Gildenrow;

/// <summary>A dialog of the device linking: they all bear one title.</summary>
public abstract class LinkDialogBase : DialogBase
{
    protected Text _title = null!, _content = null!;

    // Without the design data a template shows its sample texts.
    protected override void OnCreated()
    {
        if (UILocalizationSettings.main is not { } texts)
            return;
        _title.text = texts.linkDeviceDialogTitle;
        SetTexts(texts);
    }

    protected abstract void SetTexts(UILocalizationSettings texts);
}
