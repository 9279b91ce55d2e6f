namespace Gildenrow;

/// <summary>The settings dialog asks for the deletion here.</summary>
public static class DeleteAccEvent
{
    public static event Action? OnDeleteAccSettingsClicked;

    public static void OnOnDeleteAccSettingsClicked() => OnDeleteAccSettingsClicked?.Invoke();
}
