namespace Gildenrow;

public interface CSVImportableObject
{
    /// <summary>False keeps the object out of the result.</summary>
    bool InitFromCSVEntry(Dictionary<string, string> entryDictionary);
}
