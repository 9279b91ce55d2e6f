/*
 * Hides itself when nothing is owned; otherwise takes level, card count and progress from a
 * CardModel made for this one call, so later changes need another Setup to show.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>The level of something owned, and its cards for the next one.</summary>
public sealed class CardCountDisplay : Component
{
    Text _levelText = null!, _progressText = null!;
    Box _progressBar = null!;

    public void Setup(IUpgradeable? owned)
    {
        sceneObject.SetActive(owned != null);
        if (owned == null)
            return;
        var card = new CardModel(owned.GetDataAsset()!, UserDataService.instance.contentMode);
        _levelText.text = card.level.ToString(CultureInfo.InvariantCulture);
        _progressText.text = card.GetCount(card.ownedCards);
        _progressBar.fill = card.GetProgress(card.ownedCards);
    }
}
