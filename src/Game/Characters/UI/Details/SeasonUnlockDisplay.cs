/*
 * Puts a caption beside a season number; the overload for a character only looks up its
 * unlockSeason, and the other writes the number the same way in every locale.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The season in which a character can be unlocked.</summary>
public sealed class SeasonUnlockDisplay : Component
{
    Text _seasonText = null!, _seasonNumberText = null!;

    public void Setup(string seasonText, AbstractCharacterData data) => Setup(seasonText, data.unlockSeason);

    public void Setup(string seasonText, int seasonNumber)
    {
        _seasonText.text = seasonText;
        _seasonNumberText.text = seasonNumber.ToString(CultureInfo.InvariantCulture);
    }

    public void Show(bool show) => sceneObject.SetActive(show);
}
