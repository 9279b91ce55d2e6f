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
    public void SetTitle(string text) => Show(_unlockItemImage, _unlockItemText, _unlockedStateMessage != "" ? _unlockedStateMessage : text);

    public void Reset()
    {
        Show(_lockItemImage, _lockItemText, "");
        Show(_unlockItemImage, _unlockItemText, "");
    }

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
        onAnimationComplete?.Invoke(this);
    }
}

/// <summary>Shows banners one after the other.</summary>
public sealed class ItemPresentationController : Component
{
    readonly record struct ItemPresentationEntry(string title, string description);

    readonly Queue<ItemPresentationEntry> itemQueue = [];
    ItemPresentation? item;
    bool activatePresentation;

    public static ItemPresentationController instance => InScene<ItemPresentationController>.instance;

    public void Initialize()
    {
        Reset();
        item?.onAnimationComplete -= HandleAnimationComplete;
        item?.onAnimationComplete += HandleAnimationComplete;
    }

    public void Reset() => item?.sceneObject.SetActive(false);

    public void AddPresentation(string title, string description)
    {
        itemQueue.Enqueue(new(title, description));
        StartNextPresentation();
    }

    void StartNextPresentation()
    {
        if (activatePresentation || !itemQueue.TryDequeue(out var entry))
            return;
        activatePresentation = true;
        if (item == null)
        {
            Debug.LogError("The banner of the item presentation must be assigned.");
            return;
        }
        item.sceneObject.SetActive(true);
        item.SetDescription(entry.description);
        item.SetTitle(entry.title);
        item.Get<Animator>()?.SetTrigger("NewUnlockTransition");
    }

    void HandleAnimationComplete(ItemPresentation item)
    {
        activatePresentation = false;
        StartNextPresentation();
    }
}

public sealed class PresentationService : ServiceBase
{
    public static PresentationService instance => InScene<PresentationService>.instance;

    public override void Initialize()
    {
        InitLogBreadCrumb(nameof(PresentationService));
        base.Initialize();
    }

    public void TriggerManualPresentation(string title, string description) =>
        ItemPresentationController.instance.AddPresentation(title, description);
}
