/*
 * Shows a rating as lit stars and keeps it in currentRating. Setup clears the row and names the
 * dialog that hears of each press.
 */
namespace Gildenrow;

/// <summary>A row of stars that light up as far as the one that was pressed.</summary>
public sealed class RateGameStars : Component
{
    public const int NoRating = -1;

    RateGameStarObject[] _starImages = [];
    RateGameDialog? _parentDialog;

    public int currentRating { get; private set; } = NoRating;

    public void Setup(RateGameDialog dialog)
    {
        _parentDialog = dialog;
        DisableAllStars();
    }

    public void DisableAllStars() => Show(NoRating);

    public void OnRateStarPressed(RateGameStarObject star)
    {
        // The third star has index 2 and gives 3, which lights places 0 to 2. The rating is set
        // before the dialog is told, so it can read it.
        Show(Array.IndexOf(_starImages, star) + 1);
        _parentDialog?.OnRateStarPressed();
    }

    void Show(int rating)
    {
        currentRating = rating;
        var settings = DataManager.instance.coreConfigurationData;
        foreach (var (place, star) in _starImages.Index())
            star.Get<Image>()!.sprite = (place < rating ? settings.starImageActive : settings.starImageInactive).asset;
    }
}
