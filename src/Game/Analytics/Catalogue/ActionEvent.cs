namespace Gildenrow;

public sealed class ActionEvent(string? actionName, string? source = "", string? subsource = "")
    : VantryEvent("action", ("name", actionName ?? ""), ("source", source ?? ""), ("subsource", subsource ?? ""));
