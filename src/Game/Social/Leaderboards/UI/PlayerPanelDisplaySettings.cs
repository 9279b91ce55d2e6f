namespace Gildenrow;

/// <summary>The look of a row: a box style and a text style.</summary>
public sealed class PlayerPanelDisplaySettings
{
    public string background = "", nameStyle = "";
}
