namespace Gildenrow;

/// <summary>Puts the house onto a panel and changes it with its renovations.</summary>
public sealed class MapPanelBusinessUpgradeController : Component
{
    // True for art whose fade ends on its final look, so that nothing has to be set afterwards.
    bool _useAnimatedVisualAsFlatVisual;
    BusinessDisplay? _currentAnimatedBusiness;
    RoutineHandle? _upgrade;

    MapPanelItem panel => Get<MapPanelItem>()!;

    public void Init()
    {
        if (_currentAnimatedBusiness == null)
        {
            var data = panel.businessData!;
            _currentAnimatedBusiness = BusinessDisplay.GetBusinessDisplay(
                DataManager.instance.GetSkin(data) ?? data, BusinessDisplay.Context.MapScreen);
            _currentAnimatedBusiness.sceneObject.SetParent(panel.businessContainer);
            _currentAnimatedBusiness.SetLevel(panel.business is { isBuilt: true } business ? business.GetUpgradeLevel() : 0);
        }
        SetSignOrientation();
    }

    public void SetSignOrientation() => _currentAnimatedBusiness?.SetSignOrientation(panel.businessOrientation);

    /// <summary>Waits until the view has arrived, then lets the new house appear in place of the former one.</summary>
    public void StartUpgrade(int level, int formerLevel) => _upgrade = StartRoutine(Upgrade(level, formerLevel));

    IEnumerator Upgrade(int level, int formerLevel)
    {
        while (SequenceService.current is { delaySequence: true })
            yield return null;
        if (_currentAnimatedBusiness is not { } house)
            yield break;
        house.SetLevel(formerLevel);
        yield return house.AnimateToLevel(
            level, DataManager.instance.coreConfigurationData.artConfigurationData.businessDisplayConfiguration);
    }

    /// <summary>Ends the look ahead at the house of a business that isn't built yet.</summary>
    public IEnumerator FadeIntoPlot(float seconds)
    {
        if (_useAnimatedVisualAsFlatVisual || _currentAnimatedBusiness is not { } house)
            yield break;
        StopRoutine(_upgrade);
        yield return house.FadeToLevel(0, seconds);
    }

    public void FinishUpgrade(int level, bool isBuilt)
    {
        var shown = isBuilt ? level : 0;
        if (_useAnimatedVisualAsFlatVisual || _currentAnimatedBusiness is not { } house || house.level == shown)
            return;
        // The upgrade routine may still wait for an aborted sequence, and would bring back the former house.
        StopRoutine(_upgrade);
        house.SetLevel(shown);
    }
}
