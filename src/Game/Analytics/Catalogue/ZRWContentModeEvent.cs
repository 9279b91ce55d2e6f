namespace Gildenrow;

/// <summary>An action whose source is the content that is active when it is made.</summary>
public sealed class ZRWContentModeEvent(string? actionName) : ZRWVantryEvent("action", ActionTexts(actionName,
    UserDataService.instance.contentMode == UserData.Content.Permanent ? "main_zare" : UserDataService.eventID, ""));
