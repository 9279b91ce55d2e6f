/*
 * Joins the map's figure handling to RepeaterPieces, which decides on notifications and receives
 * the costumes. Setup runs the base first and Cleanup runs it last.
 */
namespace Gildenrow;

/// <summary>A repeater that stands on its own, known to the map's settings by a key.</summary>
public sealed class MapRepeaterCharacter : MapCharacter
{
    RepeaterPieces _pieces = null!;

    public override void Setup()
    {
        base.Setup();
        if (abstractCharacterData is not RepeaterData repeater)
            return;
        // Removing the handler first keeps a single subscription when Setup runs again without a
        // Cleanup between.
        _pieces.onChanged -= RefreshNotifications;
        _pieces.onChanged += RefreshNotifications;
        _pieces.Setup(repeater, RepeaterPlace.Figure);
    }

    public override void Cleanup()
    {
        _pieces.onChanged -= RefreshNotifications;
        _pieces.Cleanup();
        base.Cleanup();
    }

    protected override void HandleCostumeAdded(SceneObject costumeVisual) => _pieces.HandleCostumeAdded(costumeVisual);

    public override bool ShouldShowNotification() => _pieces.IsReady();
}
