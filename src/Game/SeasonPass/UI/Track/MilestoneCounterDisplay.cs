/*
 * Shows one of three looks for a tier's badge and plays its two animations. The three Update
 * methods all go through Show, which sets what is visible, the sprite and its position; the active
 * and future looks then write their own text. FlashIcon and PlayAttract only run tweens on these
 * parts and leave the look as it is.
 */
namespace Gildenrow;

/// <summary>The badge of a row: its number, its points while it fills, a ticket once it is full.</summary>
public sealed class MilestoneCounterDisplay : Component
{
    SceneObject _nonActiveContainer = null!, _activeContainer = null!, _earnedBadge = null!;
    OpacityGroup _raysObject = null!;
    Image _centerImage = null!, _flash = null!;
    Text _centerText = null!, _lowerText = null!;
    Colour _flashColor = Colour.White;

    /// <summary>Where the ticket lies above the points.</summary>
    float _activeIconLift = 0;

    public void UpdateEarnedDisplay(Sprite? icon) => Show(MilestoneDisplayState.Earned, icon);

    public void UpdateActiveDisplay(int progress, int total, Sprite? icon)
    {
        Show(MilestoneDisplayState.Next, icon);
        _lowerText.text = FormattableString.Invariant($"{progress}/{total}");
    }

    public void UpdateFutureDisplay(int tier)
    {
        Show(MilestoneDisplayState.Future, null);
        _centerText.text = tier.ToString(Constants.AmericanLocale);
    }

    public void FlashIcon()
    {
        // A fade still running from an earlier flash is stopped first, so that two fades don't
        // work on one image.
        Tween.Stop(_flash);
        _flash.sceneObject.SetActive(true);
        // The last fade left the image at zero opacity, so the colour is set again before each
        // flash.
        _flash.colour = _flashColor;
        Tween.Fade(_flash, 0, 0.1f).OnDone(() => _flash.sceneObject.SetActive(false));
    }

    /// <summary>
    /// Both swells end together: the container takes 0.5 + 0.4 + 0.4 = 1.3 seconds, the icon 0.15 +
    /// 0.45 + 0.3 + 0.4 = 1.3.
    /// </summary>
    public void PlayAttract()
    {
        Swell(_nonActiveContainer.placement, 1.5f, after: 0, rise: 0.5f, hold: 0.4f);
        Swell(_centerImage.placement, 1.7f, after: 0.15f, rise: 0.45f, hold: 0.3f);
        _raysObject.sceneObject.SetActive(true);
        // The turn starts from the present rotation and isn't undone. Its 2 seconds outlast the
        // rays, which are gone after 0.25 + 1 + 0.25 = 1.5.
        Tween.Rotate(_raysObject.placement, _raysObject.placement.rotation - 40, 2).Ease(Easing.Linear);
        Tween.Fade(_raysObject, 1, 0.25f)
            .OnDone(() => Tween.Fade(_raysObject, 0, 0.25f).After(1).OnDone(() => _raysObject.sceneObject.SetActive(false)));
    }

    static void Swell(Placement part, float scale, float after, float rise, float hold) =>
        Tween.Scale(part, scale, rise).After(after).Ease(Easing.CubicOut)
            .OnDone(() => Tween.Scale(part, 1, 0.4f).After(hold).Ease(Easing.QuadIn));

    void Show(MilestoneDisplayState state, Sprite? icon)
    {
        _activeContainer.SetActive(state == MilestoneDisplayState.Next);
        _nonActiveContainer.SetActive(state != MilestoneDisplayState.Next);
        _earnedBadge.SetActive(state == MilestoneDisplayState.Earned);
        _centerText.sceneObject.SetActive(state == MilestoneDisplayState.Future);
        _centerImage.sceneObject.SetActive(state != MilestoneDisplayState.Future);
        _centerImage.sprite = icon;
        // Only the Next look has points under the icon, so only there is it lifted.
        _centerImage.placement.position = new(0, state == MilestoneDisplayState.Next ? _activeIconLift : 0);
    }
}
