namespace Gildenrow;

public class LocalizationLanguage : DataAsset
{
    bool _allowEmptyStrings;
    string _systemLanguage = "en";

    public bool allowEmptyStrings => _allowEmptyStrings;
    public string systemLanguage => _systemLanguage;
}

/// <summary>The texts of one language. The game speaks only the language it was written in, so nothing asks it yet.</summary>
public class LocalizationLibrary : DataAsset
{
    LocalizationLanguage? _language;
    LocalizationLibrarySerialization _lookUp = new();

    public LocalizationLanguage? language => _language;

    public string this[string? guid] => guid == null
        ? LocalizableString.DEFAULT_VALUE_IF_GUID_IS_MISSING
        : _lookUp[guid] ?? LocalizableString.DEFAULT_VALUE_IF_LOCALIZATION_IS_MISSING;
}

public class LocalizationMetaData : DataAsset
{
    public const string FILENAME = "LocalizationMetaData.asset";

    List<string> _libraries = [];

    public List<string> libraries => _libraries;
}
