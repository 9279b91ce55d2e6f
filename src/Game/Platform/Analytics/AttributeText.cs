using System.Globalization;

namespace Gildenrow;

/// <summary>How the text of an attribute under test becomes a value: the same on every machine, whatever its language.</summary>
public static class AttributeText
{
    public static bool TryRead(string text, Type type, out object value)
    {
        try
        {
            value = type == typeof(double)
                ? double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture)
                : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
            return value is not double number || double.IsFinite(number);
        }
        catch (Exception unfit) when (unfit is FormatException or OverflowException)
        {
            value = text;
            return false;
        }
    }
}
