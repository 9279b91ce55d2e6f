namespace Gildenrow;

/// <summary>Calla's thanks. The reward is the player's already.</summary>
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
