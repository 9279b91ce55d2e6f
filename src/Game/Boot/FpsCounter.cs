/*
 * Adds up frames and unscaled time, and about once a second writes the averages and starts
 * counting again. Show picks the figures and hides the whole object when neither is wanted.
 */
namespace Gildenrow;

/// <summary>Frames a second and memory in a corner of the screen, for developers.</summary>
public sealed class FpsCounter : Component
{
    Text _text = null!;
    bool _showsFps, _showsMemory;
    float _seconds;
    int _frames;

    public void Show(bool fps, bool memory)
    {
        (_showsFps, _showsMemory) = (fps, memory);
        sceneObject.SetActive(fps || memory);
    }

    protected override void OnFrame()
    {
        _frames++;
        if ((_seconds += FrameTime.unscaledDelta) < 1)
            return;
        // 60 frames in 1.2 seconds read as 50 FPS. Shifting by 20 bits turns bytes into whole
        // mebibytes.
        var (fps, memory) = ($"{_frames / _seconds:0} FPS", $"{GC.GetTotalMemory(false) >> 20} MB");
        _text.text = _showsFps && _showsMemory ? $"{fps}  {memory}" : _showsFps ? fps : memory;
        (_frames, _seconds) = (0, 0);
    }
}
