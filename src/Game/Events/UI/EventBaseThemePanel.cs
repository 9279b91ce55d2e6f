/*
 * Gives the base panel the current theme's baseThemePanel sprite, or null without a theme.
 */
namespace Gildenrow;

public sealed class EventBaseThemePanel : BaseEventThemePanel
{
    protected override Sprite? ThemedPanel => EventThemeSettings.current?.baseThemePanel;
}
