namespace Gildenrow;

/// <summary>What became of rewards that could not be kept as they were.</summary>
public sealed record ConversionResult(
    int convertFromAmount, ConversionObject convertFromObject, int convertToAmount, ConversionObject convertToObject);

/// <summary>A currency, or something with cards.</summary>
public sealed record ConversionObject(object conversionObject)
{
    public bool isCurrency => conversionObject is UserData.Currency;
    public bool isProgressData => conversionObject is IProgressData;
}
