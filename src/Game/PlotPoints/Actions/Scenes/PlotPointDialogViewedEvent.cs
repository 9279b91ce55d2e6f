namespace Gildenrow;

/// <summary>Tells that a line has been read, and for how long.</summary>
public sealed class PlotPointDialogViewedEvent(
    string? plotPointName, int plotPointNumber, int dialogScreenNumber, int totalDialogScreens, float duration)
    : ZRWVantryEvent("dialogEvent", ("name", FormatString(plotPointName, PLOT_POINT_NAME_SIZE)), ("plot_point", plotPointNumber),
        ("dialog_screen", dialogScreenNumber), ("total_dialog", totalDialogScreens), ("duration", MathF.Floor(duration)))
{
    public const int PLOT_POINT_NAME_SIZE = 64;
}
