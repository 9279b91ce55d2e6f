/*
 * Displays one promo from Show until Hide, after which the slot can be used for another. Show
 * starts the countdown, which on expiry begins the last chance and keeps asking for the offer to
 * be opened until it is no longer activated. Then it calls the callback given to Show, so that the
 * owner can remove the promo. Being visible and being pressable are set separately, through the
 * veil and the button.
 */
namespace Gildenrow;

/// <summary>One of the season's offers at the map's edge: it counts down, and opens the offer once more at the end.</summary>
public sealed class PromoSlot : Component
{
    Image _image = null!;
    Text _timerText = null!;
    Animator _animator = null!;
    Button _button = null!;
    OpacityGroup _veil = null!;

    Action<Promo>? _onPromoExpire;

    public Promo? CurrentPromo { get; private set; }

    public void Show(Promo promo, Sprite? icon, Action<Promo> onPromoExpire, bool triggerAttractAnim)
    {
        sceneObject.SetActive(true);
        (CurrentPromo, _image.sprite, _onPromoExpire) = (promo, icon, onPromoExpire);
        // A reused slot may still be locked from a lesson or veiled by an empty update, so both
        // are set back.
        SetInteractable(true);
        SetVisible(true);
        Glow(triggerAttractAnim);
        // Ends the countdown of the slot's earlier promo, which would otherwise go on writing the
        // time and report its own end.
        StopAllRoutines();
        StartRoutine(CountDown(promo));
        PromoReports.Send("Show Season Promo Slot", promo.GetReferenceName());
    }

    public void Hide()
    {
        // A slot fresh from the pool is hidden before it ever had a promo, and then nothing is
        // reported.
        if (CurrentPromo != null)
            PromoReports.Send("Hide Season Promo Slot", CurrentPromo.GetReferenceName());
        (CurrentPromo, _onPromoExpire) = (null, null);
        sceneObject.SetActive(false);
    }

    public void SetVisible(bool isVisible) => (_veil.alpha, _veil.takesTaps) = (isVisible ? 1 : 0, isVisible);
    public void SetInteractable(bool isInteractable) => _button.interactable = isInteractable;

    public void Glow(bool shouldGlow)
    {
        // A trigger the animator hasn't used yet stays pending, so the opposite one is withdrawn
        // first.
        _animator.ResetTrigger(shouldGlow ? "Idle" : "Attract");
        _animator.SetTrigger(shouldGlow ? "Attract" : "Idle");
    }

    public void HandleClick()
    {
        if (CurrentPromo is { } promo)
            PromoReports.Send("Clicked on Season Promo Slot", promo.GetReferenceName());
        OnButtonPressed();
    }

    public void OnButtonPressed()
    {
        if (CurrentPromo is not { } promo || PromoTiming.isMapBusy)
            return;
        Glow(false);
        PromoDialog.Open(promo);
        UISounds.Play(sounds => sounds.openMenu);
        PromoReports.SendView("View Season Promo", "View Event Promo", promo);
    }

    IEnumerator CountDown(Promo promo)
    {
        while (true)
        {
            // Written before the check, so the text is up to date when the promo expires.
            _timerText.text = FormattingUtilities.GetFriendlyTimeInTwoUnits(promo.GetTimeRemaining());
            if (promo.IsExpired())
                break;
            yield return new WaitSeconds(1);
        }
        promo.BeginLastChance();
        PromoReports.Send("Slot Triggered Last Chance", promo.GetReferenceName());
        yield return new WaitSeconds(1);
        // Until it is bought or let go. Whoever fetches coins for it in the store finds it open again on the map.
        while (promo.state == PromoRepoState.ACTIVATED)
        {
            // Asking in each frame brings the offer back after its dialog was closed without a
            // purchase or dismissal. The state is checked again when the turn comes, since it may
            // have changed by then.
            PromoTiming.OpenWhenFree(promo, () => promo.state == PromoRepoState.ACTIVATED);
            yield return null;
        }
        // Reached after a purchase as well as after a dismissal.
        _onPromoExpire?.Invoke(promo);
    }
}
