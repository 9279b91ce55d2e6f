namespace Gildenrow;

/// <summary>The name of one power of 1000.</summary>
public class Denomination
{
    LocalizableString _shortForm = new();
    LocalizableString _longForm = new();

    public LocalizableString shortForm => _shortForm;
    public LocalizableString longForm => _longForm;
}
