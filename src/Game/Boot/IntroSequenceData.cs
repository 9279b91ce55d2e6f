/*
 * Puts one story panel on the stage with its sound and music, and takes it away again.
 * IntroSequence calls Execute with the voice that the previous panel returned, and Unload when the
 * player moves on. The panel lives in a field of this asset, so Unload has to come before the next
 * Execute.
 */
namespace Gildenrow;

public enum TapAction { StopBG, ContinueBG, PlayNewBG }

/// <summary>One panel of the story at the very first start.</summary>
public sealed class IntroSequenceData : DataAsset
{
    AssetReferenceTemplate _panelTemplate = new();
    AssetReferenceAudioClip _bgAudio = new(), _tapAudio = new();

    public System.Numerics.Vector2 _nextButtonPosition;
    public TapAction _tapAction = TapAction.StopBG;
    public float _bgVolume = 1, _tapVolume = 1;
    public bool _isLoopingTapAudio;

    SceneObject? _panelObject;

    /// <summary>Shows the panel; its own sound takes the place of the last one's.</summary>
    public Voice? Execute(Voice? currentTapSound, SceneObject parent, Placement nextButton)
    {
        _panelObject = _panelTemplate.asset is { } template ? Stage.Create(template, parent) : null;
        // ContinueBG matches neither branch, so music that is playing goes on.
        if (_tapAction == TapAction.StopBG)
            AudioController.instance.StopBackgroundMusic();
        else if (_tapAction == TapAction.PlayNewBG)
            AudioController.instance.PlayBackgroundMusic(_bgAudio.asset, _bgVolume);
        currentTapSound?.Stop();
        nextButton.position = _nextButtonPosition;
        // Null tells the caller that there is no voice to stop at the next panel.
        if (!_tapAudio.IsAssetPathAssigned || AudioController.instance.PlaySound(_tapAudio.asset, _tapVolume) is not { } sound)
            return null;
        sound.loop = _isLoopingTapAudio;
        return sound;
    }

    public void Unload()
    {
        _panelObject?.Destroy();
        _panelObject = null;
    }
}
