namespace Gildenrow;

/// <summary>What the game says before its content is open, or when it must stop.</summary>
public sealed class EarlyTexts : DataAsset
{
    // A message without words still stops what must stop.
    public static EarlyTexts main => Resources.Load<EarlyTexts>(nameof(EarlyTexts)) ?? new();

    public LocalizableString settingTheTable = new(), okButton = new(), quitButton = new(), quitGameButton = new(),
        tryAgainButton = new(), acceptButton = new();

    // A start that fails
    public LocalizableString downloadFailedTitle = new(), downloadFailedContent = new(),
        noContentTitle = new(), noContentContent = new(),
        noManifestTitle = new(), wrongManifestTitle = new(), noAssetsTitle = new(), unknownErrorTitle = new(),
        supportTitle = new(), supportContent = new(), supportButton = new();

    // What the server asks for
    public LocalizableString maintenanceTitle = new(), maintenanceContent = new(),
        newVersionTitle = new(), newVersionContent = new(), newVersionButton = new(),
        saveReplacedTitle = new(), saveReplacedContent = new();
}
