namespace Gildenrow;

/// <summary>One option set: its title, and a toggle for each choice.</summary>
public sealed class DebugOptionsProviderMonoView : Component
{
    Text _header = null!;
    DebugOptionMonoView _debugOptionMonoViewSource = null!;

    public void Setup(IDebugOptions options)
    {
        _header.text = options.optionsId;
        _debugOptionMonoViewSource.CopyForEach(options, static (view, option) => view.Setup(option));
    }
}
