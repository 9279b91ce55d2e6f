/*
 * Holds the texts and pictures of one commercial, which FilmScreen and FilmBanner copy into their
 * components.
 */
namespace Gildenrow;

/// <summary>A commercial for one shop.</summary>
public sealed class Film
{
    public string shop = "", name = "", asks = "", headline = "", smallPrint = "";
    public AssetReferenceSprite backdrop = new(), smallHouse = new(), grandHouse = new(), keeper = new(), icon = new();
}
