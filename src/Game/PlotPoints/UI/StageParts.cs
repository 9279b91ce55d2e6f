namespace Gildenrow;

public enum OffscreenBubbleType { Normal, SpikySmall, SpikyLarge }

public enum Orientation { Left, Right }

/// <summary>A place on the stage, called like its object. Whoever stands there stands below it.</summary>
public sealed class StageSlot : Component
{
    /// <summary>Looks the other way.</summary>
    public bool flipped;
    /// <summary>Somebody out of sight is heard from the edge.</summary>
    public bool useOffscreenSpeechBubbles = true;

    public SceneObject? addedObject { get; private set; }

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

    public void Clear()
    {
        addedObject?.Destroy();
        addedObject = null;
        sceneObject.SetActive(false);
    }
}

/// <summary>A part of the scene that can fill the view, called like its object.</summary>
public sealed class StageShot : Component;

/// <summary>Where a slot's lines are read, or those of anybody beyond an edge.</summary>
public sealed class StageBubble : Component
{
    public string slot = "";
    public OffscreenBubbleType type;
    public Orientation orientation;

    public bool Equals(OffscreenBubbleType type, Orientation orientation) => slot == "" && this.type == type && this.orientation == orientation;

    public void Say(string text)
    {
        sceneObject.SetActive(true);
        GetInChildren<Text>()!.text = text;
    }
}
