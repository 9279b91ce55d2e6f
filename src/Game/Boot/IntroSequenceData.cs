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

    public Template? panelTemplate => _panelTemplate.asset;
    public AudioClip? bgAudio => _bgAudio.asset;
    public AudioClip? tapAudio => _tapAudio.asset;
}
