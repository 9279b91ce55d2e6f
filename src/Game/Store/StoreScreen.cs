/*
 * Gives callers a store screen whose scrolls do nothing and whose lookups return null, along with
 * the dialogs around a purchase. SmallCardDialog supplies the defaults for IConfirmPurchaseDialog
 * and leaves it to subclasses to fill its fields and override data and the press handler. Code
 * that holds just the interface can ask CompareData whether an open dialog is for a certain item.
 */
namespace Gildenrow;

public sealed class StoreScreen : ScreenBase
{
    const string NoStore = "the store has no shelves yet";

    [Seam(NoStore)]
    public override void Initialize() { }

    [Seam(NoStore)]
    public void ScrollToTrunkList(float delay, CrateType crateType = CrateType.None) { }

    [Seam(NoStore)]
    public void ScrollToCharacterCardList(float delay) { }

    /// <summary>
    /// Ends on its first step, so a routine that yields to it goes on without any scroll.
    /// </summary>
    [Seam(NoStore)]
    public IEnumerator ScrollToLiquorSection()
    {
        yield break;
    }

    [Seam(NoStore)]
    public IEnumerator ScrollToDazeVodazSection()
    {
        yield break;
    }

    [Seam(NoStore)]
    public Button? closeButton => null;

    /// <summary>
    /// Callers have to handle null here before they use the card, for instance as a target for
    /// ScrollToFrame.
    /// </summary>
    [Seam(NoStore)]
    public SceneObject? GetTrunkCard(CrateData crate) => null;

    [Seam(NoStore)]
    public SceneObject? GetLiquorCard(int index) => null;

    [Seam(NoStore)]
    public SceneObject? GetDazeVodazCard(int index) => null;

    [Seam(NoStore)]
    public SceneObject? GetTimeSkipCard(int index) => null;

    [Seam(NoStore)]
    public RoutineHandle? ScrollToFrame(SceneObject target) => null;
}

/// <summary>Asks before something is bought.</summary>
public interface IConfirmPurchaseDialog
{
    /// <summary>What is for sale.</summary>
    object? data { get; }
    Button? buyButton { get; }
    SceneObject? buyButtonObject { get; }
    bool CompareData(object? other);
}

/// <summary>A small card with one price.</summary>
public abstract class SmallCardDialog : DialogBase, IConfirmPurchaseDialog
{
    protected Text? _confirmAmountTitle, _rewardQuantity, _buyText, _cancelText;
    protected Image? _rewardImage;
    protected Button? _buyButton;

    public virtual object? data => null;
    public virtual Button? buyButton => _buyButton;
    /// <summary>
    /// Goes through the property rather than the field, so a subclass that overrides buyButton gets
    /// the matching object too.
    /// </summary>
    public virtual SceneObject? buyButtonObject => buyButton?.sceneObject;

    /// <summary>
    /// Compares by identity: two separate objects with equal contents don't match, nor do boxed
    /// values. With the default data of null, only null matches.
    /// </summary>
    public virtual bool CompareData(object? other) => ReferenceEquals(data, other);
    public virtual void Refresh() { }
    public virtual void OnBuyButtonPressed() { }
}

/// <summary>Tells that there aren't enough daze coins, and where to get some.</summary>
public sealed class HardCurrencyUpsellDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup() { }
}

public sealed class BuySoftCurrencyCrateDialog : DialogBase
{
    [Seam("shows nothing")]
    public void Setup(SeasonCrateData seasonCrate) { }
}

public sealed class FreeRewardDialog : BaseCreditDialog;
