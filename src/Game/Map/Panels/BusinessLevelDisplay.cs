/*
 * Gathers the switchable parts of one house when it is created and turns them on or off as groups.
 * BusinessDisplay creates one for each house it builds and calls the setters straight afterwards.
 * Nothing is remembered between calls, so settings that should survive a change of level belong in
 * BusinessDisplay.
 */
namespace Gildenrow;

/// <summary>The house of one upgrade level, with its signs, footprints and animations.</summary>
public sealed class BusinessLevelDisplay : Component
{
    List<BusinessSign> _signs = [];
    List<Image> _additiveImages = [];
    List<BusinessFootprintImage> _footPrints = [];
    List<Component> _animators = [];
    List<BusinessAnimation> _businessAnimations = [];

    protected override void OnCreated()
    {
        // Inactive parts are included because signs and footprints may be switched off at this
        // moment and must still be found later. Parts added afterwards are not in these lists.
        _signs = GetAllInChildren<BusinessSign>(includeInactive: true);
        _additiveImages = GetAllInChildren<Image>(includeInactive: true);
        _footPrints = GetAllInChildren<BusinessFootprintImage>(includeInactive: true);
        _animators = GetAllInChildren<Component>(includeInactive: true).FindAll(component => component is Animator or Lively);
        _businessAnimations = GetAllInChildren<BusinessAnimation>(includeInactive: true);
    }

    public void SetSignOrientation(BusinessOrientation orientation) => _signs.ForEach(sign => sign.SetSign(orientation));

    public void SetFootprintImages(bool isActive)
    {
        if (isActive)
            ShowFootprintImages();
        else
            HideFootprintImages();
    }

    public void ShowFootprintImages() => _footPrints.ForEach(print => print.TurnOn());
    public void HideFootprintImages() => _footPrints.ForEach(print => print.TurnOff());
    /// <summary>
    /// Switches the Animator and Lively components themselves, whereas SetBusinessAnimationsEnabled
    /// switches the objects of the offset loops.
    /// </summary>
    public void SetAnimationsEnabled(bool isEnabled) => _animators.ForEach(animation => animation.enabled = isEnabled);

    /// <summary>Loops that run already begin again at their offset.</summary>
    public void SetBusinessAnimationsEnabled(bool isEnabled)
    {
        // Turning everything off first makes a running loop start anew: BusinessAnimation plays
        // from its offset in OnEnabled, which an object that stays active would not reach again.
        _businessAnimations.ForEach(animation => animation.TurnOff());
        if (isEnabled)
            _businessAnimations.ForEach(animation => animation.TurnOn());
    }

    /// <summary>As a picture in a dialog: off the street, and without life.</summary>
    public void StandStill()
    {
        SetSignOrientation(BusinessOrientation.Left);
        SetFootprintImages(false);
        SetAnimationsEnabled(false);
    }

    /// <summary>
    /// Yields the footprints' own objects, which BusinessDisplay may move to another parent. The
    /// list keeps its references, so showing and hiding still reach them there.
    /// </summary>
    public IEnumerable<SceneObject> GetStaticItems() => _footPrints.Select(print => print.sceneObject);

    /// <summary>
    /// A value of 0.4 draws the images additively in white at alpha 0.4, and 1.3 is capped at 1.
    /// Zero or less returns them to normal drawing in plain white.
    /// </summary>
    public void SetAdditiveImageAlpha(float value)
    {
        foreach (var image in _additiveImages)
        {
            image.additive = value > 0;
            image.colour = value > 0 ? Colour.White.WithAlpha(Math.Min(value, 1)) : Colour.White;
        }
    }
}
