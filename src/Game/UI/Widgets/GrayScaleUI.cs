namespace Gildenrow;

/// <summary>Takes the colour out of its picture or panel.</summary>
public sealed class GrayScaleUI : Component
{
    float _grayScaleAmount;

    protected override void OnCreated() => SetGrayScaleValue(_grayScaleAmount);

    public void SetGrayScaleValue(float amount)
    {
        // Nothing changes right before a reset of the game.
        if (BaseGameController.instance is { isGameGoingToReset: true })
            return;
        if (isAlive)
            Get<Graphic>()?.grey = amount;
        else
            Log.Warning("GrayScaleUI object doesn't exist anymore. Skipping \"SetGrayScaleValue\"");
    }

    /// <summary>Greys everything below that has no grey of its own.</summary>
    public static void AddToChildren(SceneObject parent, float amount)
    {
        foreach (var graphic in parent.GetAllInChildren<Graphic>(true).Where(graphic => graphic.Get<GrayScaleUI>() == null))
            graphic.sceneObject.Add<GrayScaleUI>().SetGrayScaleValue(amount);
    }
}
