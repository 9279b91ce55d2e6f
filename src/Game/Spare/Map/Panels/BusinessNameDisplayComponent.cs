/*
 * Writes the item's name in capitals, whatever the current culture is.
 */
namespace Gildenrow;

public sealed class BusinessNameDisplayComponent : ItemDisplayComponent
{
    Text? _displayName;

    public override void Render(IProgressData data) => _displayName?.text = data.GetDisplayName().ToUpperInvariant();
}
