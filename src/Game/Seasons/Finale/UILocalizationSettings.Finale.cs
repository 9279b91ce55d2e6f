/*
 * Adds the text for a completed finale season to the settings.
 */
namespace Gildenrow;

public partial class UILocalizationSettings
{
    public LocalizableString finaleSeasonComplete = new();
}
