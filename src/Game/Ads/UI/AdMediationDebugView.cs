/*
 * Mirrors AdMediation's static debug flags in a dropdown and three toggles, and writes the
 * tester's changes back to them. OnStarted fills the controls from the flags and hooks up the
 * handlers. The handlers for no ads and timeout also call Refresh, which greys out the controls
 * that the present choice overrules.
 */
namespace Gildenrow;

/// <summary>Lets a tester force how rewarded ads end.</summary>
public sealed class AdMediationDebugView : Component
{
    Dropdown _errorsDropDown = null!;
    Toggle _forceErrorToggle = null!, _forceNoAdsAvailableToggle = null!, _forceAdTimeoutErrorToggle = null!;
    // Bound in the template, so that the view also works without a game behind it.
    AdMediationConfigurationData _configuration = null!;
    List<AdMediationError> _dropDownData = [];

    protected override void OnStarted()
    {
        var errors = _configuration.adMediationErrorsToReward;
        _dropDownData = [.. errors.adMediationErrors];
        _errorsDropDown.SetOptions(errors.Select(entry => entry.ToString()));
        // IndexOf gives -1 when the current debug error is not in the list; the first entry is
        // selected then.
        _errorsDropDown.value = Math.Max(0, _dropDownData.IndexOf(AdMediation.DEBUG_ERROR));

        // Hooked up after the dropdown has its value, because the handler uses that value as an
        // index into _dropDownData.
        _forceErrorToggle.onChanged += HandleForceErrorChanged;
        _forceErrorToggle.isOn = AdMediation.FORCE_DEBUG_ERRORS;
        _forceNoAdsAvailableToggle.onChanged += HandleNoAdsChanged;
        _forceNoAdsAvailableToggle.isOn = AdMediation.FORCE_NO_ADS_AVAILABLE;
        _forceAdTimeoutErrorToggle.isOn = AdMediation.FORCE_AD_TIMEOUT;
        _forceAdTimeoutErrorToggle.onChanged += HandleTimeoutChanged;
        // A newly picked error replaces the forced one at once, but only while forcing is on.
        _errorsDropDown.onChanged += _ => HandleForceErrorChanged(AdMediation.FORCE_DEBUG_ERRORS);
        Refresh();
    }

    void HandleForceErrorChanged(bool isOn)
    {
        // An empty list has no error to force, so switching the toggle on then disables forcing
        // instead of indexing out of range.
        if (isOn && _dropDownData.Count > 0)
            AdMediation.EnableForceDebugErrors(_dropDownData[_errorsDropDown.value]);
        else
            AdMediation.DisableForceDebugErrors();
    }

    void HandleNoAdsChanged(bool isOn)
    {
        AdMediation.FORCE_NO_ADS_AVAILABLE = isOn;
        Refresh();
    }

    void HandleTimeoutChanged(bool isOn)
    {
        AdMediation.FORCE_AD_TIMEOUT = isOn;
        Refresh();
    }

    void Refresh()
    {
        var hasAds = !_forceNoAdsAvailableToggle.isOn;
        // No ads overrules everything, and a timeout overrules the forced error: with only the
        // timeout on, its own toggle stays usable while the dropdown and the error toggle fade.
        var canForceErrors = hasAds && !_forceAdTimeoutErrorToggle.isOn && _dropDownData.Count > 0;
        Allow(_errorsDropDown, canForceErrors);
        Allow(_forceErrorToggle, canForceErrors);
        Allow(_forceAdTimeoutErrorToggle, hasAds);
    }

    static void Allow(Component control, bool isUsable)
    {
        var row = control.GetInParents<OpacityGroup>()!;
        (row.interactable, row.alpha) = (isUsable, isUsable ? 1 : 0.4f);
    }
}
