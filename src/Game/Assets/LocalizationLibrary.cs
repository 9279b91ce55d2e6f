/*
 * Holds the texts of a language by guid and the manager that says which language is current.
 * LocalizationManager.Init has to come first, then SetLibrary, and only then GetLocalized; both
 * earlier reads throw. SetLibrary tells subscribers about a change, and GetLocalized passes the
 * guid on to the library's indexer.
 */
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
    Dictionary<string, string> _lookUp = [];

    public LocalizationLanguage? language => _language;

    /// <summary>
    /// A null guid gives the visible "MISSING GUID", whereas a guid without an entry gives an empty
    /// string.
    /// </summary>
    public string this[string? guid] => guid == null
        ? LocalizableString.DEFAULT_VALUE_IF_GUID_IS_MISSING
        : _lookUp.GetValueOrDefault(guid, LocalizableString.DEFAULT_VALUE_IF_LOCALIZATION_IS_MISSING);
}

public class LocalizationMetaData : DataAsset
{
    public const string FILENAME = "LocalizationMetaData.asset";

    List<string> _libraries = [];

    public List<string> libraries => _libraries;
}

/// <summary>Keeps the language that the player chose.</summary>
public class LocalizationManager
{
    static LocalizationManager? _instance;

    LocalizationManager(LocalizationMetaData metaData) => this.metaData = metaData;

    public event Action<LocalizationLibrary>? onLocalizationChanged;

    public static LocalizationManager Instance => _instance ?? throw new InvalidOperationException(
        "[LocalizationManager] An attempt to access runtime Localization was made before calling LocalizationManager.Init");

    public LocalizationMetaData metaData { get; }
    public LocalizationLibrary? currentLibrary { get; private set; }
    public LocalizationLanguage? currentLanguage => currentLibrary?.language;

    /// <summary>
    /// A second call replaces the manager, and with it the current library and the subscribers of
    /// onLocalizationChanged.
    /// </summary>
    public static void Init(LocalizationMetaData metaData) => _instance = new LocalizationManager(metaData);

    public void SetLibrary(LocalizationLibrary library)
    {
        // Setting the library that is already current raises no event.
        if (library == currentLibrary)
            return;
        // Assigned before the event, so that handlers which ask for texts get the new language.
        currentLibrary = library;
        onLocalizationChanged?.Invoke(library);
    }

    public string GetLocalized(string? guid) => currentLibrary == null
        ? throw new InvalidOperationException("[LocalizationManager] Attempt to get localized string when no LocalizationLibrary has been set!")
        : currentLibrary[guid];
}
