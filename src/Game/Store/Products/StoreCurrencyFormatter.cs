using System.Globalization;

namespace Gildenrow;

/// <summary>Writes a price with its currency's sign if the font has it, else with the currency's code.</summary>
public static class StoreCurrencyFormatter
{
    /// <summary>The first formatted price decides between sign and code for all, so that prices look alike.</summary>
    public static bool initialized { get; internal set; }
    public static bool hasSymbol { get; private set; }

    public static string Format(IPlatformProduct product, Text label)
    {
        if (!initialized)
            (hasSymbol, initialized) = (label.CanDraw(product.localizedPriceString), true);
        return hasSymbol
            ? product.localizedPriceString
            : string.Create(CultureInfo.InvariantCulture, $"{product.isoCurrencyCode} {product.localizedPrice}");
    }
}
