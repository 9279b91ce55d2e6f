/*
 * Fills one row from an offer, which is open, ready to claim or claimed, and shows the one button
 * that fits, if any. Show runs once per row, because the dialog makes new rows at every refresh.
 */
using System.Globalization;

namespace Gildenrow;

/// <summary>One offer on the offers page.</summary>
public sealed class OffersPageRow : Component
{
    Box _panel = null!, _frame = null!;
    Image _picture = null!;
    Text _title = null!, _note = null!, _coins = null!, _progressText = null!;
    Slider _bar = null!;
    Button _go = null!, _watch = null!, _claim = null!;
    SceneObject _doneNote = null!, _claimedMark = null!;

    public void Show(PageOffer offer, Action onPressed)
    {
        sceneObject.name = "offer-" + offer.id;
        // Both are false for a claimed offer, even if its progress has since fallen below what is
        // needed.
        var (canClaim, isOpen) = (offer.isDone && !offer.isClaimed, !offer.isDone && !offer.isClaimed);
        _panel.style = canClaim ? "panel-own" : "panel-row";
        (_frame.style, _picture.sprite) = (offer.frame, Sheet.Picture(offer.picture));
        (_title.text, _note.text) = (offer.title, offer.note);
        _coins.text = string.Create(CultureInfo.InvariantCulture, $"x{offer.coins}");
        _progressText.text = string.Create(CultureInfo.InvariantCulture, $"{offer.progress}/{offer.needed}");
        // The cast comes before the division: 2 of 5 gives 0.4, where whole numbers would give 0.
        _bar.value = (float)offer.progress / offer.needed;

        _bar.sceneObject.SetActive(isOpen && !offer.isErrand);
        _note.sceneObject.SetActive(isOpen && offer.isErrand);
        _doneNote.SetActive(!isOpen);
        _claimedMark.SetActive(offer.isClaimed);
        // Null once claimed, which hides all three buttons below and attaches no press.
        var shown = canClaim ? _claim : !isOpen ? null : offer.kind == PageOffer.Newsreel ? _watch : _go;
        foreach (var button in new[] { _go, _watch, _claim })
            button.sceneObject.SetActive(button == shown);
        shown?.onClick.Add(onPressed);
    }
}
