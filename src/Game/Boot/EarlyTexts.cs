namespace Gildenrow;

/// <summary>What the game says before its content is open, or when it must stop.</summary>
public sealed class EarlyTexts : DataAsset
{
    public static EarlyTexts main => Resources.Load<EarlyTexts>(nameof(EarlyTexts))!;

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
