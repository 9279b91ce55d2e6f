/*
 * Gives the base panel the current theme's panelSprite, or null without a theme.
 */
namespace Gildenrow;

public sealed class EventThemePanel : BaseEventThemePanel
{
    protected override Sprite? ThemedPanel => EventThemeSettings.current?.panelSprite;
}
