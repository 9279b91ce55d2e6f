namespace Gildenrow;

/// <summary>The store card of a crate with a price, with hints at the characters that may be in it.</summary>
public class TrunkCard : StoreTrunkCard
{
    TrunkHint[] _unlockables = [];
    StoreTrunkBuyButtonDisplay? _storeCrateBuyButtonDisplay;
    SceneObject? _unlockFrame;

    /// <summary>Only the first hint may be a locked character.</summary>
    protected virtual bool SkipsLocked(int place) => place != 0;

    public override void Refresh()
    {
        base.Refresh();
        _storeCrateBuyButtonDisplay?.Setup(new(_seasonCrateData!.purchaseCurrency, _seasonCrateData.purchasePrice),
            UserDataService.instance.contentMode);
        var hints = PickHints();
        for (var i = 0; i < _unlockables.Length; i++)
            _unlockables[i].Show(hints.ElementAtOrDefault(i));
        _unlockFrame?.SetActive(hints.Count > 0);
    }

    // A hint that is shown already is replaced by the next candidate that isn't.
    List<IProgressData> PickHints()
    {
        var shown = new List<IProgressData>();
        for (var i = 0; i < _unlockables.Length; i++)
        {
            var hint = _seasonCrateData!.GetHintCharacterOrBusiness(i, SkipsLocked(i));
            for (var other = 0; hint != null && shown.Contains(hint); other++)
                hint = _seasonCrateData.GetHintCharacterOrBusiness(other, false);
            if (hint != null)
                shown.Add(hint);
        }
        return shown;
    }

    public override void OnCardPressed()
    {
        UISounds.Play(sounds => sounds.openMenu);
        ScreenManager.instance.ShowDialogAsync<TrunkConfirmDialog>("TrunkConfirmDialog", true, false,
            dialog => dialog.Setup(_seasonCrateData!), DialogBase.ROOT_DIALOG_LAYER);
    }
}
