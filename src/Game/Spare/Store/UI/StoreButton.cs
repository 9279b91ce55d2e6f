namespace Gildenrow;

/// <summary>A button to the store with a mark of its own. The HUD's tab gets its mark from the badge service instead.</summary>
public sealed class StoreButton : Component
{
    Image? _notificationImage;

    public Image? notificationImage => _notificationImage;
}
