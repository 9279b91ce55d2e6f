/*
 * Paints two shapes in the colours looked up for the player, then fills a list with one row for
 * each constant that reflection yields. The authored row serves as the template: OnCreated
 * detaches and copies it, and OnDestroyed disposes of it.
 */
namespace Gildenrow;

/// <summary>Shows the two colours of the player's group, and every word that a test may use.</summary>
public sealed class DebugABTestingWidget : Component
{
    Graphic _square = null!, _circle = null!;
    FieldRowDisplay _listDisplaySource = null!;
    SceneObject _listContainer = null!;

    protected override void OnCreated()
    {
        var source = _listDisplaySource.sceneObject;
        // Hidden and detached first, so that the template doesn't appear as a row itself.
        source.SetActive(false);
        source.SetParent(null);
        Paint(_square, ABTestingConstants.DEBUG_SQUARE_RESOURCE_NAME);
        Paint(_circle, ABTestingConstants.DEBUG_CIRCLE_RESOURCE_NAME);
        foreach (var (index, (constant, value)) in ConstantsValueReflection.GetValues(typeof(ABTestingConstants)).Index())
        {
            var row = Stage.Copy(source, _listContainer);
            // Copied from an inactive template, so the row has to be switched on.
            row.SetActive(true);
            row.Get<FieldRowDisplay>()!.Render(constant, value, index);
        }
    }

    /// <summary>
    /// The template has had no parent since OnCreated, so it has to be destroyed by hand.
    /// </summary>
    protected override void OnDestroyed() => _listDisplaySource.sceneObject.Destroy();

    /// <summary>
    /// The shape's present colour is read as the lookup's default before the result replaces it.
    /// </summary>
    static void Paint(Graphic shape, string resourceName) =>
        shape.colour = new DebugABResourceData(resourceName, shape.colour).GetResource().colour;
}
