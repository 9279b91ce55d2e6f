namespace Gildenrow;

/// <summary>One kind of card that an upgrade needs: how many the player has, of how many.</summary>
public sealed class UpgradeBusinessDialogCardItem : Component
{
    Image _icon = null!;
    Text _text = null!;

    public void Setup(IProgressData data, int amountRequired)
    {
        _icon.sprite = data.GetDisplayIcon();
        _text.text = $"{UserDataService.instance.cards!.GetCardAmount(data.GetLegacyCardType())}/{amountRequired}";
    }
}
