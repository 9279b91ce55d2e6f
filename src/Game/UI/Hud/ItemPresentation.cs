/*
 * Fills the two picture and text pairs of a banner and puts it away when its clip ends. The owner
 * activates the object and sets the texts; HandleAnimationComplete then clears them, deactivates
 * the object and tells the listeners.
 */
namespace Gildenrow;

/// <summary>A banner that announces something new.</summary>
public sealed class ItemPresentation : Component
{
    string _unlockedStateMessage = "";
    Image? _lockItemImage, _unlockItemImage;
    Text? _lockItemText, _unlockItemText;

    public event Action<ItemPresentation>? onAnimationComplete;

    public string unlockedStateMessage => _unlockedStateMessage;

    public void SetDescription(string text) => Show(_lockItemImage, _lockItemText, text);
    public void SetTitle(string text) =>
        Show(_unlockItemImage, _unlockItemText, _unlockedStateMessage != "" ? _unlockedStateMessage : text);

    public void Reset()
    {
        Show(_lockItemImage, _lockItemText, "");
        Show(_unlockItemImage, _unlockItemText, "");
    }

    /// <summary>
    /// An empty text hides the picture, which is how Reset clears both pairs.
    /// </summary>
    static void Show(Image? image, Text? label, string text)
    {
        image?.sceneObject.SetActive(text != "");
        label?.text = text;
    }

    /// <summary>Called by the banner's clip at its end.</summary>
    public void HandleAnimationComplete()
    {
        Reset();
        sceneObject.SetActive(false);
        // Raised last, because a listener may activate this same banner for its next entry at
        // once, and deactivating it afterwards would hide that entry.
        onAnimationComplete?.Invoke(this);
    }
}
