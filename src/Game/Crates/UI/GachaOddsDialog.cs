/*
 * Fills a dialog with the drop rates of one crate, in a section for currencies and one for cards,
 * each drawn by a GachaOddsDialogContainer.
 */
namespace Gildenrow;

/// <summary>Tells what a trunk may hold, and how often.</summary>
public sealed class GachaOddsDialog : DialogBase
{
    Text _titleText = null!, _confirmButtonText = null!;
    SceneObject _containerGroup = null!;
    Template _gachaOddsDialogContainer = null!;

    public void Setup(CrateData crateData)
    {
        var texts = UILocalizationSettings.main;
        _titleText.text = texts.rewardOdds;
        _confirmButtonText.text = texts.okButton;
        var rates = CrateGachaUtilities.GetDropRatesFromCache(crateData);
        AddSection(texts.currenciesText, rates.currencyDropRates);
        AddSection(texts.cardsText, rates.itemDropRates);
        // Runs after both sections exist, so that the layout takes their rows into account.
        placement.LayoutNow();
    }

    void AddSection<T>(string header, IReadOnlyList<CrateDropRate<T>> rows)
    {
        // An empty list gets no section, which would be a header without rows.
        if (rows.Count > 0)
            Stage.Create<GachaOddsDialogContainer>(_gachaOddsDialogContainer, _containerGroup).RenderDropRates(rows, header);
    }

    public void HandleConfirmButtonPressed() => Close();
}
