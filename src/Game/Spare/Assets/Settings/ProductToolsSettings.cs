namespace Gildenrow;

/// <summary>A scene component without fields or behaviour: the game has no product tools to set up.</summary>
public class ProductToolsSettings : Component;
