namespace Gildenrow;

/// <summary>Thanks the player after the camera crew's ad. The reward has been granted already.</summary>
public sealed class SoftCurrencyAdSuccessfulDialog : SoftCurrencyAdDialog
{
    Text _okButtonText = null!;

    public void Initialize()
    {
        var texts = UILocalizationSettings.main;
        Fill(texts.GetRandomAwardedLiquorDialog(), texts.liquorVideoAdsHeresLiquor.FormatLocalized(currencyName));
        _okButtonText.text = texts.allRight;
    }
}
