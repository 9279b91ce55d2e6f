/*
 * Setup fills in the avatar and its fallback credit, and keeps the credit for Collect. Collect
 * raises onCollect, plays the credit's presentation if that was asked for, and closes. The close
 * button takes the same path, so leaving that way also collects.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Shows an avatar that the player had already, and what was paid in its place.</summary>
public sealed class DuplicateAvatarDialog : DialogBase
{
    AvatarIconDisplay _avatarIconDisplay = null!;
    Text _avatarName = null!, _fallbackCreditAmount = null!;
    Image _fallbackCreditImage = null!;

    CrateItemDataBase? _fallbackCrateItem;
    bool _showCollectAnimation;

    /// <summary>Raised just before what was paid flies to the HUD.</summary>
    public event Action? onCollect;

    public void Setup(AvatarCrateItemData avatarCrateData, bool showCollectAnimation)
    {
        (_fallbackCrateItem, _showCollectAnimation) = (avatarCrateData.FallbackCredit, showCollectAnimation);
        _avatarIconDisplay.Setup(avatarCrateData.avatarData, true, true);
        _avatarName.text = avatarCrateData.GetRewardName();
        _fallbackCreditImage.sprite = _fallbackCrateItem?.GetRewardIcon();
        // Rounded to a whole number without group separators: 1500 gives "x1500". With no fallback
        // credit the text is empty.
        _fallbackCreditAmount.text =
            _fallbackCrateItem is { } paid ? "x" + paid.generatedQuantity.ToString("F0", CultureInfo.CurrentCulture) : "";
    }

    public void Collect()
    {
        // Comes before the presentation, so that listeners can prepare for it.
        onCollect?.Invoke();
        if (_showCollectAnimation)
            _fallbackCrateItem?.GetEventRewardPresentation()?.Play(null);
        Close();
    }

    public override void HandleCloseButtonPress() => Collect();
}
