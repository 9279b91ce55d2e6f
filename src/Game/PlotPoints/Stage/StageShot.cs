namespace Gildenrow;

/// <summary>A part of the scene that can fill the view, called like its object.</summary>
public sealed class StageShot : Component;
