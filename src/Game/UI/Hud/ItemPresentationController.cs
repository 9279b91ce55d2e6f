/*
 * Queues pairs of title and description and plays them on a single banner. AddPresentation starts
 * one at once when none is running. activatePresentation marks a running one until the banner's
 * completion event clears it and starts the next.
 */
namespace Gildenrow;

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
        // Removed before it is added, so a repeated Initialize leaves one handler. With two, the
        // end of one banner would take two entries from the queue.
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
        // The flag is tested first, so while a banner runs the entry stays in the queue instead of
        // being taken out and lost.
        if (activatePresentation || !itemQueue.TryDequeue(out var entry))
            return;
        activatePresentation = true;
        if (item == null)
        {
            Log.Error("The banner of the item presentation must be assigned.");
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
