namespace Gildenrow;

public sealed partial class GenericStore
{
    /// <summary>Whether the files hold everything that had happened when <see cref="changes"/> had that value.</summary>
    internal bool HasSavedLocally(long changesThen) => _changesSavedLocally >= changesThen;
}
