namespace Gildenrow;

// The house as the last renovation left it; one not bought yet is only a shape.
public sealed partial class BusinessUpgradePanelItem
{
    const float FadeSeconds = 0.4f, SpinnerSeconds = 0.35f;
    static readonly Colour Night = Colour.Parse("#1F2A44");

    SceneObject _businessIcon = null!, _spinner = null!, _paleWall = null!;
    BusinessDisplay? _businessDisplay;

    int shownLevel => _business is { purchased: true } business ? business.GetUpgradeLevel() : 0;

    IEnumerator ShowPicture()
    {
        if (_business?.businessData is not { } data)
            yield break;
        RemovePicture();
        _businessIcon.Get<Image>()?.sprite = null;
        _spinner.SetActive(true);
        _spinner.Get<OpacityGroup>()?.alpha = 1;
        try
        {
            var picture = _businessDisplay = BusinessDisplay.GetBusinessDisplay(
                DataManager.instance.GetSkin(data) ?? data, BusinessDisplay.Context.UpgradeDialog);
            picture.sceneObject.SetParent(_businessIcon);
            picture.SetAnimationsEnabled(false);
            picture.SetBusinessAnimationsEnabled(false);
            picture.SetSignOrientation(BusinessOrientation.Left);
            picture.SetFootprintImagesActive(false);
            picture.SetCanvasAlpha(0);
            picture.SetLevel(shownLevel);
            TintPicture();
            yield return new WaitForEndOfFrame();
            StartRoutine(TransitionAlpha(picture));
            yield return new WaitSeconds(SpinnerSeconds);
        }
        finally
        {
            _spinner.SetActive(false);
        }
    }

    IEnumerator TransitionAlpha(BusinessDisplay picture)
    {
        for (var time = 0f; time < 1 && picture.isAlive;)
        {
            time = Math.Min(1, time + FrameTime.delta / FadeSeconds);
            picture.SetCanvasAlpha(time);
            // Gone before the house can be made out: it would shine through.
            _spinner.Get<OpacityGroup>()?.alpha = Math.Max(0, 1 - time * 5);
            yield return new WaitForEndOfFrame();
        }
    }

    /// <summary>After a renovation that was shown over this row.</summary>
    public IEnumerator UpdateBusinessImageInScreen()
    {
        UpdateText();
        yield return ShowPicture();
        yield return new WaitSeconds(0.5f);
    }

    void TintPicture()
    {
        if (_businessDisplay is not { isAlive: true } picture)
            return;
        var isBuilt = _business is { purchased: true };
        _paleWall.SetActive(!isBuilt);
        foreach (var image in picture.GetAllInChildren<Image>(includeInactive: true))
            image.colour = isBuilt ? Colour.White : Night;
    }

    void RemovePicture()
    {
        _businessDisplay?.sceneObject.Destroy();
        _businessDisplay = null;
    }
}
