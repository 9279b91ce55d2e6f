/*
 * Shows a business's icon; data of another kind clears the picture.
 */
namespace Gildenrow;

public sealed class BusinessImageDisplayComponent : ItemDisplayComponent
{
    Image? _businessImage;

    public override void Render(IProgressData data) => _businessImage?.sprite = (data as AbstractBusinessData)?.GetDisplayIcon();
}
