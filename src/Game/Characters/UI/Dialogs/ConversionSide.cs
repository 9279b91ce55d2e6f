/*
 * Draws an amount with the picture of the thing converted, which may be a currency, a shard or a
 * card. Setup picks picture and backing by type, and Show hides each image left without a sprite.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>One side of the conversion dialog: the amount before, or the amount after.</summary>
public sealed class ConversionSide : Component
{
    Text _amountText = null!;
    Image _cardBacking = null!, _primaryImage = null!, _plainImage = null!;

    static CoreConfigurationData settings => DataManager.instance.coreConfigurationData;

    public void Setup(int amount, ConversionObject? converted)
    {
        _amountText.text = "x" + amount.ToString(CultureInfo.InvariantCulture);
        // A null or unknown object, or a currency that CurrencyKind.Find doesn't know, gives no
        // picture, so only the amount remains.
        var (picture, backing) = converted?.conversionObject switch
        {
            // Currencies and shards are shown by their icon, without a card backing.
            UserData.Currency currency => (CurrencyKind.Find(currency)?.look(settings).icon, null),
            Shard shard => (shard.GetDisplayIcon(), null),
            IProgressData data =>
                (data.GetDisplayIcon(), settings.GetCardBackingMiniForRarity(data.GetAssociatedUpgradeableType(), data.GetRarity())),
            _ => (null, null),
        };
        Show(_cardBacking, backing);
        // A backing sends the picture to the primary image, its absence to the plain one, so the
        // two never show together.
        Show(_primaryImage, backing == null ? null : picture);
        Show(_plainImage, backing == null ? picture : null);
    }

    static void Show(Image image, Sprite? sprite)
    {
        image.sprite = sprite;
        image.sceneObject.SetActive(sprite != null);
    }
}
