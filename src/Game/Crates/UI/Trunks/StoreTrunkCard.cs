namespace Gildenrow;

/// <summary>What bought and free trunks show alike.</summary>
public abstract class StoreTrunkCard : Component, IStoreTrunkCardDisplay
{
    Box _background = null!;
    Image _trunkImage = null!;
    Text _cardName = null!, _cardQuantityText = null!;
    Text? _softCurrencyQuantityText;

    protected SeasonCrateData? _seasonCrateData;

    protected CrateData crate => _seasonCrateData!.crateData!;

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
        _trunkImage.sprite = look?.GetCrateIcon(true);
        _cardName.text = look?.storeCardTitle ?? "";
        _cardQuantityText.text = UpTo(crate.GetMaximumCardRewardCount(), "0");
        _softCurrencyQuantityText?.text = UpTo(crate.GetMaxSoftCurrency(), UILocalizationSettings.main.crateNoSoftCurrencyGivenText);
    }

    static string UpTo(double amount, string none) =>
        amount > 0 ? "Up to " + amount.ToString(System.Globalization.CultureInfo.InvariantCulture) + "!" : none;

    public bool CompareCrateData(CrateData other) => GetCrateData() is { } shown && shown == other;
    public CrateData? GetCrateData() => _seasonCrateData?.crateData;
    public abstract void OnCardPressed();
}
