/*
 * Draws the parts common to the store's trunk cards. Setup stores the offer and calls the virtual
 * Refresh, which subclasses extend with their own parts; entering the screen draws everything
 * again. Subclasses also decide the picture and what a press does.
 */
namespace Gildenrow;

/// <summary>What bought and free trunks show alike.</summary>
public abstract class StoreTrunkCard : Component, IStoreTrunkCardDisplay
{
    Box _background = null!;
    Image _trunkImage = null!;
    Text _cardName = null!;
    TrunkGoods _goods = null!;

    protected SeasonCrateData? _seasonCrateData;

    /// <summary>
    /// Valid only after Setup. CompareCrateData goes through GetCrateData instead, so a card
    /// without an offer matches nothing.
    /// </summary>
    protected CrateData crate => _seasonCrateData!.crateData!;
    protected virtual Sprite? picture => crate.crateDisplayData?.GetCrateIcon(true);

    public virtual void Setup(SeasonCrateData seasonCrate, Action<CrateData>? callback = null)
    {
        _seasonCrateData = seasonCrate;
        Refresh();
    }

    public void OnScreenEnter() => Refresh();

    public virtual void Refresh()
    {
        var look = crate.crateDisplayData;
        _background.style = RarityStyle.Picture(crate.guaranteedRarity);
        RarityStyle.Cover(_background, look?.trunkPanelBacking);
        _trunkImage.sprite = picture;
        _cardName.text = look?.storeCardTitle ?? "";
        _goods.Show(crate);
    }

    public bool CompareCrateData(CrateData other) => GetCrateData() is { } shown && shown == other;
    public CrateData? GetCrateData() => _seasonCrateData?.crateData;
    public abstract void OnCardPressed();
}
