/*
 * Holds another look for a PromoData, readable through the same interface as the promo's own. The
 * last-chance dialog texts are not part of that interface and are read from the fields.
 */
namespace Gildenrow;

public sealed class PromoSkinData : AbstractSkin<PromoData>, IPromoSkin
{
    public LocalizableString _lastChanceDialogTitle = new(), _lastChanceDialogButtonText = new(), _lastChanceDialogContent = new();
    public LocalizableString _subtitle = new();
    public AssetReferenceSprite _closedCrateIcon = new(), _openCrateIcon = new();
    /// <summary>
    /// A skin with no authored colour matches a promo with none.
    /// </summary>
    public Colour _backgroundColor = PromoData.DefaultBackground;
    public bool _displaySubtitle;

    public string getSubtitle => _subtitle.GetLocalized();
    public Sprite? closedCrateIcon => _closedCrateIcon.asset;
    public Sprite? openCrateIcon => _openCrateIcon.asset;
    public Colour backgroundColour => _backgroundColor;
    public bool displaySubtitle => _displaySubtitle;
}
