/*
 * Setup fills backing, name and icon from one crate and keeps that crate for readers of crateData;
 * the icon stays empty if the crate has no display data.
 */
namespace Gildenrow;

/// <summary>A closed crate as a card.</summary>
public class CrateCardDisplay : Component
{
    Text _nameText = null!;
    Image _cardBackingImage = null!, _crateIcon = null!;

    public CrateData? crateData { get; private set; }

    public void Setup(CrateData crate)
    {
        crateData = crate;
        _cardBackingImage.sprite =
            DataManager.instance.coreConfigurationData.GetCharacterCardBackingForCrateType(crate.crateDisplayDataType);
        _nameText.text = crate.displayName;
        _crateIcon.sprite = crate.crateDisplayData?.GetCrateIcon(true);
    }
}
