/*
 * Lets an object write its own CSV text, handed out as one string.
 */
namespace Gildenrow;

public interface CSVExportableObject
{
    string GetCSVOutput();
}
