namespace Gildenrow;

/// <summary>Something that the player or the game did, where nothing of the game's economy is told.</summary>
public sealed class ActionEvent(string? actionName, string? source = "", string? subsource = "")
    : VantryEvent("action", ActionTexts(actionName, source, subsource));
