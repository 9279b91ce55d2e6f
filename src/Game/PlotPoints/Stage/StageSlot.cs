namespace Gildenrow;

/// <summary>A place on the stage, named by its object. The character that stands there is its child.</summary>
public sealed class StageSlot : Component
{
    /// <summary>Mirrors the character in this slot.</summary>
    public bool flipped;
    /// <summary>While the slot is off screen, its lines appear in a bubble at the edge.</summary>
    public bool useOffscreenSpeechBubbles = true;

    public SceneObject? addedObject { get; private set; }

    /// <summary>How high in the world the top of the head is; null where nobody with a head stands.</summary>
    public float? GetHeadHeight()
    {
        if (addedObject?.Get<Image>() is not { sprite: { } sprite } image)
            return null;
        var top = sprite.pieces.Where(piece => piece.layer >= 0 && sprite.layers[piece.layer].name == "head")
            .Min(static piece => (float?)piece.bounds.Top);
        var area = image.placement.worldRect;
        return area.yMax - area.height * top / sprite.size.Y;
    }

    public void Place(Template? template, bool flip)
    {
        Clear();
        if (template == null)
            return;
        sceneObject.SetActive(true);
        var width = Math.Abs(placement.scale.X);
        placement.scale = new(flipped != flip ? -width : width, placement.scale.Y);
        addedObject = Stage.Create(template, sceneObject);
        addedObject.placement.Stretch();
    }

    public void SkipEntrance() => Get<Animator>()?.Play("Enter", 1);

    public void Clear()
    {
        if (addedObject is { activeInHierarchy: true })
            FadeAway(addedObject);
        else
            addedObject?.Destroy();
        addedObject = null;
        sceneObject.SetActive(false);
    }

    // Beside the slot, which the next character moves.
    void FadeAway(SceneObject character)
    {
        character.MoveAsSeen(sceneObject.parent!);
        character.siblingIndex = sceneObject.siblingIndex;
        Tween.Fade(character.Get<OpacityGroup>() ?? character.Add<OpacityGroup>(), 0, ScreenManager.ClosingSeconds)
            .OnDone(character.Destroy);
    }
}
