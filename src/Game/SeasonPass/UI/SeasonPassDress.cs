namespace Gildenrow;

/// <summary>Dresses a dialog as its pass: title, colours, pattern and the picture of the premium prize.</summary>
public sealed class SeasonPassDress : Component
{
    SeasonPassTexts _texts = null!;
    UISimpleGradient _backgroundGradient = null!;
    Image _backgroundPattern = null!;
    Text? _title;
    Image[] _exclusiveRewardImages = [];
    float _gradientAlpha = 1;

    public SeasonPassTexts texts => _texts;

    /// <summary>What the settings lack, or what fails to load, stays as the template has it.</summary>
    public void Wear(SeasonPassChallengeSettings settings)
    {
        _title?.text = _texts.TitleOf(settings);
        _backgroundGradient.SetColors(
            SeasonPassUtility.GetColor(settings.GradientColor1, _backgroundGradient.Colour1).WithAlpha(_gradientAlpha),
            SeasonPassUtility.GetColor(settings.GradientColor2, _backgroundGradient.Colour2).WithAlpha(_gradientAlpha));
        foreach (var image in _exclusiveRewardImages)
        {
            image.enabled = false;
            Load(image, settings.PurchaseScreenData.ExclusiveRewardImageUrl);
        }
        Load(_backgroundPattern, settings.PurchaseScreenData.BackgroundImageUrl);
    }

    void Load(Image image, string address)
    {
        if (!PictureCacheService.CanLoad(address))
            return;
        var dialog = GetInParents<DialogBase>()?.GetType().Name;
        PictureCacheService.instance?.RequestPicture(address, (picture, _) =>
        {
            if (image.isAlive)
                (image.sprite, image.enabled) = (picture, true);
        }, error => Log.Error($"#{dialog}# OnImageFailToLoad: {error}"), loadFromCache: true);
    }
}
