/*
 * Holds one language library for the whole game and answers text look-ups from it. Init must run
 * before Instance is read, and SetLibrary before GetLocalized; both throw otherwise.
 */
namespace Gildenrow;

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
    /// A second call replaces the instance, so the chosen library and the listeners of the old one
    /// don't carry over.
    /// </summary>
    public static void Init(LocalizationMetaData metaData) => _instance = new LocalizationManager(metaData);

    public void SetLibrary(LocalizationLibrary library)
    {
        if (library == currentLibrary)
            return;
        // Assigned before the event, so that listeners who ask for texts already get the new
        // language. Setting the current library again raises nothing.
        currentLibrary = library;
        onLocalizationChanged?.Invoke(library);
    }

    public string GetLocalized(string? guid) => currentLibrary == null
        ? throw new InvalidOperationException(
            "[LocalizationManager] Attempt to get localized string when no LocalizationLibrary has been set!")
        : currentLibrary[guid];
}
