namespace Gildenrow;

/// <summary>Compares the items of a saved list. A save reads every whole number back as a long and every real one as a double.</summary>
sealed class SavedValueComparer : IEqualityComparer<object?>
{
    public static readonly SavedValueComparer instance = new();

    public new bool Equals(object? one, object? other) => object.Equals(AsReadBack(one), AsReadBack(other));

    public int GetHashCode(object? value) => AsReadBack(value)?.GetHashCode() ?? 0;

    static object? AsReadBack(object? value) => value switch
    {
        int number => (long)number,
        float number => (double)number,
        _ => value,
    };
}
