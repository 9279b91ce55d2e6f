/*
 * Shows how many cards of a business the player has against the number a renovation asks for, with
 * its art, name and level. Setup stores the business data, and a press reads it later to open a
 * dialog, so a press before Setup does nothing.
 */
namespace Gildenrow;

/// <summary>The cards that a renovation needs, beside those that the player has.</summary>
public sealed class UpgradeCardSlot : Component
{
    RarityArt _rarityArt = null!;
    Image _icon = null!;
    Box _progressBar = null!;
    Text _amountText = null!, _cardName = null!, _cardLevel = null!;
    BusinessData? _dataAsset;

    public void Setup(Business business, int amountRequired)
    {
        _dataAsset = business.businessData;
        sceneObject.SetActive(amountRequired >= 1);
        // Past this point the amount is at least 1, so the division for the bar can't be by zero.
        if (amountRequired < 1 || _dataAsset == null)
            return;
        var owned = business.GetNumberOfOwnedCards();
        _icon.sprite = _dataAsset.GetDisplayIcon();
        _amountText.text = $"{owned}/{amountRequired}";
        // With 3 of 4 cards the bar stands at 0.75; 6 of 4 would give 1.5 and is held at 1. The
        // cast keeps the fraction.
        _progressBar.fill = Math.Min(1, owned / (float)amountRequired);
        _rarityArt.Show(_dataAsset.businessRarity);
        _cardName.text = _dataAsset.GetDisplayName();
        _cardLevel.text = $"{business.GetUpgradeLevel()}";
    }

    public void HandleCardSlotPressed()
    {
        if (_dataAsset is { } data)
            ScreenManager.instance.ShowDialogAsync<UpgradeCardItemDialog>("UpgradeCardItemDialog", true, false,
                dialog => dialog.Show(data.GetDisplayName(), data.GetDisplayIcon()));
    }
}
