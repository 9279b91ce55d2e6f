/*
 * Writes a fact's name and value into two labels, with "--" standing for a null or empty value.
 */
namespace Gildenrow;

/// <summary>One fact of a service.</summary>
public sealed class DebugInfoMonoView : Component
{
    Text _infoName = null!, _infoValue = null!;

    public void Render(DebugInfo info)
    {
        _infoName.text = info.name;
        _infoValue.text = string.IsNullOrEmpty(info.value) ? "--" : info.value;
    }
}
