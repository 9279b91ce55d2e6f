namespace Gildenrow;

/// <summary>An action of the player or the game, without the game's own currency data.</summary>
public sealed class ActionEvent(string? actionName, string? source = "", string? subsource = "")
    : VantryEvent("action", ActionTexts(actionName, source, subsource));
