using System;
using System.Collections;
using System.Linq;
using System.Numerics;

namespace Gildenrow.Engine;

// What a player can do and see. Paths are loose, as in Helper.OnScreen, and waits look every frame.
public static partial class ObjDriver
{
    /// <summary>Taps the last object of that path which a finger reaches. Fails when all of them are covered.</summary>
    public static void Touch(string path)
    {
        var found = Helper.OnScreen(path).ToArray();
        if (found.Length == 0)
            throw new DriverException(NotSeen(path));
        Touch(found.Reverse().Select(Helper.FreePoint).FirstOrDefault(static point => point != null) ?? throw Covered(path, found[^1]));
    }

    public static void Touch(SceneObject thing) => Touch(Helper.FreePoint(thing) ?? throw Covered(thing.name, thing));

    public static void Touch(Vector2 point)
    {
        Pointer.Move(point);
        Pointer.Press(point);
        Pointer.Release(point);
    }

    /// <summary>Moves for eight frames and rests for three, so that nothing is flung.</summary>
    public static IEnumerator Drag(Vector2 from, Vector2 to)
    {
        Pointer.Press(from);
        for (var frame = 1; frame <= 10; frame++)
        {
            Pointer.Move(Vector2.Lerp(from, to, Math.Min(1, frame / 8f)));
            yield return null;
        }
        Pointer.Move(to);
        Pointer.Release(to);
    }

    public static Vector2 MiddleOf(string path) =>
        Helper.AreaOf(Helper.OnScreen(path).LastOrDefault() ?? throw new ArgumentException(NotSeen(path))).center;

    /// <summary>Finds an object for steps that don't tap: one on the screen if there is one, else any active one.</summary>
    public static SceneObject FindAnywhere(string path) =>
        Helper.OnScreen(path).LastOrDefault() ?? Helper.Called(path).LastOrDefault() ?? throw ObjNotFoundExcept;

    public static IEnumerator WaitOnScreen(string path, bool isShown, float seconds)
    {
        var deadline = FrameTime.unscaledNowExact + seconds;
        while (Helper.OnScreen(path).Any() != isShown)
        {
            if (FrameTime.unscaledNowExact >= deadline)
                throw new DriverException($"\"{path}\" {(isShown ? "didn't come" : "didn't go")}");
            yield return null;
        }
    }

    /// <summary>Fails unless the object, or one below it, says that. Without a text it only has to be on the screen.</summary>
    public static void Expect(string path, string text)
    {
        var found = Helper.OnScreen(path).ToArray();
        var texts = found.SelectMany(static thing => thing.GetAllInChildren<Text>()).ToArray();
        var said = Array.ConvertAll(texts, static shown => shown.plainText.Trim());
        if (!(said.Contains(text) || texts.Any(shown => shown.text == text) || text == "" && found.Length > 0))
            throw new DriverException($"\"{path}\" says \"{string.Join("\", \"", said)}\", not \"{text}\"");
    }

    static string NotSeen(string path) => $"there is no \"{path}\" to be seen";

    static DriverException Covered(string name, SceneObject thing) =>
        new($"\"{name}\" is covered by \"{Pointer.ObjectAt(Helper.AreaOf(thing).center)?.name ?? "nothing that takes taps"}\"");
}
