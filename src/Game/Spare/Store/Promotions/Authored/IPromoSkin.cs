/*
 * Lets a promo and its skin be displayed alike.
 */
namespace Gildenrow;

public interface IPromoSkin
{
    string getSubtitle { get; }
    Sprite? closedCrateIcon { get; }
    Sprite? openCrateIcon { get; }
    Colour backgroundColour { get; }
    bool displaySubtitle { get; }
}
