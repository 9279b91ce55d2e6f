/*
 * Checks three small rules that have nothing in common but their size: filling in texts, looking
 * up translations, and writing and reading tables. Each test stands alone and shares only the
 * folder that GameTest provides.
 */
using System.IO;

namespace Gildenrow.Tests.Assets;

public sealed class SmallRulesTests : GameTest
{
    /// <summary>
    /// Both |0| and {0} take the first argument, here 5. Bars around anything but a number stay as
    /// they are, a written backslash and n become a line break, and null gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("two\\nlines", "two\nlines")]
    [InlineData("|0| in |1|", "5 in 2h")]
    [InlineData("|a| || stay", "|a| || stay")]
    [InlineData("{0} too", "5 too")]
    [InlineData(null, "")]
    public void Texts_take_line_breaks_and_arguments(string? authored, string shown) =>
        Assert.Equal(shown, new LocalizableString(authored).FormatLocalized(5, "2h"));

    [Fact]
    public void A_library_keeps_its_texts_in_the_order_of_their_identifiers()
    {
        var texts = new LocalizationLibrarySerialization { ["shop"] = "Laden", ["cat"] = "Katze", [""] = "nobody", ["cart"] = null };
        var stored = FieldJson.Write(texts);
        Assert.True(stored.IndexOf("cat", StringComparison.Ordinal) < stored.IndexOf("shop", StringComparison.Ordinal));

        var library = Authored.Make<LocalizationLibrary>("German", ("_lookUp", FieldJson.Read<LocalizationLibrarySerialization>(stored)));
        // A known identifier without a text gives an empty one; only an unknown or null identifier
        // gives the notice.
        Assert.Equal(("Katze", "", "MISSING GUID"), (library["cat"], library["cart"], library[null]));
    }

    public sealed class Row : CSVExportableObject, CSVImportableObject
    {
        public string name = "", text = "";
        public string GetCSVOutput() => CSVUtility.GetGenericCSVOutput(this);
        public bool InitFromCSVEntry(Dictionary<string, string> entryDictionary)
        {
            CSVUtility.InitFromFieldDictionary(entryDictionary, this);
            // False drops the row from the import, so "skip" is written to the file but doesn't
            // come back.
            return name != "skip";
        }
    }

    [Fact]
    public void What_a_table_is_written_with_is_read_back()
    {
        var path = folder + "rows.csv";
        CSVUtility.ExportToCSVFile(
            path, [new Row { name = "a", text = "one, \"two\"" }, new Row { name = "skip" }, new Row { name = "", text = "c" }]);
        // Neither line may become a row: the first is a note despite its leading space, the second
        // has three cells for two columns.
        File.AppendAllLines(path, [" #note,x", "too,many,cells"]);
        Assert.Equal([("a", "one, \"two\""), ("", "c")], CSVUtility.ImportFromCSV<Row>(path).Select(row => (row.name, row.text)));
    }
}
