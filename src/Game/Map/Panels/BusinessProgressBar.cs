/*
 * Turns gold and shows its tab once progress reaches maxCustomers, which is 1 here.
 */
namespace Gildenrow;

/// <summary>The way to the next milestone.</summary>
public sealed class BusinessProgressBar : ProgressBar
{
    Box? _filling;
    SceneObject? _customerMaxTab;
    int maxCustomers = 1;

    public override float progress
    {
        get => base.progress;
        set
        {
            base.progress = value;
            // Reads progress back from the base class, so the comparison uses the value that it
            // actually holds.
            var isFull = progress >= maxCustomers;
            _filling?.style = isFull ? "bar-gold" : "bar-fill";
            _customerMaxTab?.SetActive(isFull);
        }
    }
}
