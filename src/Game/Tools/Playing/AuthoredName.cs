namespace Gildenrow;

/// <summary>An object that the player actions rely on, by the name or path that it has in a running game.</summary>
/// <param name="template">Where it is authored. A test looks for it there, so renaming it breaks that test and not a script.</param>
public sealed record AuthoredName(string template, string path);
