using System.IO;

namespace Gildenrow;

/// <summary>Plays a packed script inside the running game, up to its first failure, and then goes.</summary>
public sealed class ScriptPerformer : Component
{
    TextAsset _script = null!;
    ScriptRunner? _runner;

    /// <summary>Tells the step that failed and why, or null when all went well.</summary>
    public event Action<string?>? onEnded;

    /// <summary>A runner that knows the game's actions.</summary>
    public static ScriptRunner Read(TextReader steps, TextWriter answers, Action<string> savePicture) =>
        new(steps, answers, savePicture, typeof(PlayerActions));

    protected override void OnCreated() => _runner = Read(new StringReader(_script.text), TextWriter.Null, SavePicture);

    protected override void OnFrame()
    {
        if (_runner!.Advance() && _runner.failures == 0)
            return;
        Log.Info($"The script ended: {_runner.firstFailure ?? "ok"}");
        sceneObject.Destroy();
        onEnded?.Invoke(_runner.firstFailure);
    }

    static void SavePicture(string file)
    {
        var picture = Texture2D.OfScreen();
        SafeFile.Write(Path.Combine(Machine.dataFolder, file), picture.ToPng());
        picture.Destroy();
    }
}
