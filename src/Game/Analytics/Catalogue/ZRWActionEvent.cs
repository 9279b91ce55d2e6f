namespace Gildenrow;

/// <summary>The general event for something that the player or the game did.</summary>
public sealed class ZRWActionEvent(string? actionName, string? source = "", string? subsource = "")
    : ZRWVantryEvent("action", ActionTexts(actionName, source, subsource));
