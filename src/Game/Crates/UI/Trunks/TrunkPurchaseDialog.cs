/*
 * Keeps the season crate on offer and draws what its sale dialogs have in common. Setup must run
 * before crate is read, and a derived dialog extends Refresh to draw more.
 */
namespace Gildenrow;

/// <summary>A dialog that sells one of the season's crates.</summary>
public abstract class TrunkPurchaseDialog : MainButtonDialog, IConfirmPurchaseDialog
{
    Image _trunkImage = null!;
    Text _cancelButtonText = null!;
    Button _buyButton = null!;

    public SeasonCrateData? seasonCrate { get; private set; }
    public object? data => seasonCrate;
    public Button? buyButton => _buyButton;
    public SceneObject? buyButtonObject => _buyButton.sceneObject;
    protected override Button mainButton => _buyButton;
    protected CrateData crate => seasonCrate!.crateData!;

    /// <summary>
    /// Compares by identity, and gives false for null even while no crate is set.
    /// </summary>
    public bool CompareData(object? other) => other is SeasonCrateData && ReferenceEquals(seasonCrate, other);

    public void Setup(SeasonCrateData seasonCrate)
    {
        // Stored first, because Refresh reads it through crate.
        this.seasonCrate = seasonCrate;
        Refresh();
    }

    public virtual void Refresh()
    {
        _trunkImage.sprite = crate.crateDisplayData?.GetCrateIcon(true);
        _cancelButtonText.text = UILocalizationSettings.main.noThanks;
    }

    public void HandleCancelButtonPressed() => Close();
}
