namespace Gildenrow;

/// <summary>The amounts before and after a reward was converted into something else.</summary>
public sealed record ConversionResult(
    int convertFromAmount, ConversionObject convertFromObject, int convertToAmount, ConversionObject convertToObject);

/// <summary>Either a currency or an IProgressData.</summary>
public sealed record ConversionObject(object conversionObject)
{
    public bool isCurrency => conversionObject is UserData.Currency;
    public bool isProgressData => conversionObject is IProgressData;
}
