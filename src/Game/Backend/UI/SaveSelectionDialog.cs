/*
 * Lets the player pick between a remote and a local save. OnCreated puts placeholders on both
 * sides and locks the buttons; the details of each side may then come in either order, and each
 * unlocks only its own button. A press just raises the event, and the dialog doesn't close itself,
 * so its owner has to hide it. The back key is ignored, which leaves the choice as the way on.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>Two saves of one player: which one goes on? A panel of the loading screen, which also hides it.</summary>
public sealed class SaveSelectionDialog : DialogBase
{
    /// <summary>
    /// Passed as an amount by a caller that has none to show. It is distinct from 0, which is a
    /// real amount and is displayed.
    /// </summary>
    const int Unknown = -1;

    Button _remoteButton = null!, _localButton = null!;
    Text _remoteSeasonText = null!, _remoteLastSaveText = null!,
        _remoteDazecoinAmount = null!, _remoteLiquorAmount = null!, _remoteNewGameText = null!;
    Text _localSeasonText = null!, _localLastSaveText = null!,
        _localDazecoinAmount = null!, _localLiquorAmount = null!, _localNewGameText = null!;
    SceneObject _warning = null!, _linkQuestion = null!;
    SceneObject _remoteDazecoinIcon = null!, _remoteLiquorIcon = null!, _localDazecoinIcon = null!, _localLiquorIcon = null!;

    public event Action? onRemoteSelected, onLocalSelected;

    protected override void OnCreated()
    {
        foreach (var season in (Text[])[_remoteSeasonText, _localSeasonText])
            season.text = "Season ??";
        foreach (var amount in (Text[])[_remoteDazecoinAmount, _remoteLiquorAmount, _localDazecoinAmount, _localLiquorAmount])
            amount.text = "?";
        foreach (var label in (Text[])[_remoteLastSaveText, _localLastSaveText, _remoteNewGameText, _localNewGameText])
            label.text = "";
        // A side can't be picked while it still shows "Season ??" and "?".
        _remoteButton.interactable = _localButton.interactable = false;
    }

    /// <param name="isForLink">Asks which street the account leads to, instead of warning that the other one is lost.</param>
    public void SetQuestion(bool isForLink)
    {
        // Exactly one of the two is visible after this call.
        _warning.SetActive(!isForLink);
        _linkQuestion.SetActive(isForLink);
    }

    public void SetRemoteContentDetails(string seasonLabel, string lastSave, int dazecoinAmount, int liquorAmount)
    {
        SetSeasonField(_remoteSeasonText, seasonLabel, _remoteNewGameText);
        SetCurrencyAmountField(_remoteDazecoinAmount, _remoteDazecoinIcon, dazecoinAmount);
        SetCurrencyAmountField(_remoteLiquorAmount, _remoteLiquorIcon, liquorAmount);
        _remoteLastSaveText.text = lastSave;
        // Unlocked last, once the whole side is filled.
        _remoteButton.interactable = true;
    }

    public void SetLocalContentDetails(string seasonLabel, string lastSave, int dazecoinAmount, int liquorAmount)
    {
        SetSeasonField(_localSeasonText, seasonLabel, _localNewGameText);
        SetCurrencyAmountField(_localDazecoinAmount, _localDazecoinIcon, dazecoinAmount);
        SetCurrencyAmountField(_localLiquorAmount, _localLiquorIcon, liquorAmount);
        _localLastSaveText.text = lastSave;
        _localButton.interactable = true;
    }

    // A save without a season was never played.
    static void SetSeasonField(Text label, string season, Text newGameLabel)
    {
        label.text = season;
        // An empty season shows the new-game label in its place; any other season clears that
        // label, so a side can be filled again. Without the localization data the label stays
        // empty instead of failing.
        newGameLabel.text = season.Length == 0 ? UILocalizationSettings.main?.savedDataSelectionNewGameLabel ?? "" : "";
    }

    static void SetCurrencyAmountField(Text label, SceneObject icon, int amount)
    {
        // For -1 both the number and its icon vanish; 0 gives "0" with the icon, and 1500 gives
        // "1500" without separators in any culture.
        label.text = amount == Unknown ? "" : amount.ToString(CultureInfo.InvariantCulture);
        icon.SetActive(amount != Unknown);
    }

    public void OnRemoteButtonPressedHandler() => onRemoteSelected?.Invoke();
    public void OnLocalButtonPressedHandler() => onLocalSelected?.Invoke();

    public override void HandleBackButtonPressed() { }
}
