namespace Gildenrow;

/// <summary>Who stands in which place beside the street.</summary>
public sealed class MapPanelMappings
{
    /// <summary>A place mapped to this is left as it is.</summary>
    public const string EMPTY_DATA_MAPPING = "-none-";

    public string automatedBusinessTravelerKey = "";
    public List<StringMapping> characters = [];

    public string GetValue(string key) => characters.Find(mapping => mapping.key == key)?.value ?? "";

    public sealed class StringMapping
    {
        public string key = "", value = "";
    }
}
