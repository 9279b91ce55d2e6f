namespace Gildenrow;

/// <summary>Takes the colour out of everything on an object.</summary>
public sealed class GrayScaleUtility : Component
{
    public void SetGrayscale() => SetGrey(1);
    public void UnsetGrayscale() => SetGrey(0);

    void SetGrey(float grey)
    {
        foreach (var graphic in sceneObject.GetAllInChildren<Graphic>(true))
            graphic.grey = grey;
    }
}
