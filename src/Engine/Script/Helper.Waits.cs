using System.Collections;
using System.Collections.Generic;
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow.Engine;

// Waits that look once a second of game time. Scripts rely on how each of them counts.
public static partial class Helper
{
    internal static readonly WaitSeconds OneSecond = new(1);

    /// <summary>What the last <see cref="WaitLocateObjsWhichContains"/> found.</summary>
    public static List<SceneObject> FoundObjs { get; } = [];

    /// <summary>The first look comes after a second, the last one a second after the time-out.</summary>
    public static IEnumerator ObjWait(By type, string value, float timeout)
    {
        yield return OneSecond;
        for (var counted = 0; !ObjInScene(type, value); counted++)
        {
            if (counted >= timeout)
                throw new DriverException("Object Never Appeared");
            yield return OneSecond;
        }
        Log.Info("Obj there");
        yield return true;
    }

    /// <summary>Counts two seconds for each one waited, so it gives up after about half its time-out.</summary>
    public static IEnumerator WaitLocateObjsWhichContains(By type, string value, float timeout)
    {
        Log.Info("Starting Search......");
        FoundObjs.Clear();
        for (var counted = 0; ; counted += 2)
        {
            yield return OneSecond;
            FoundObjs.AddRange(LocateObjsWhichContains(type, value));
            if (FoundObjs.Count > 0)
                break;
            if (counted >= timeout)
                throw new DriverException($"TimeOut Exception: No Objs found named {value} within given time Limit.");
        }
        Log.Info("Objs Found For Wait");
    }

    public static IEnumerator WaitForSceneToBe(string scene, float timeout) =>
        WaitForScene(scene, timeout, new DriverException("Time Out Exception"), logsWaiting: true);

    internal static IEnumerator WaitForScene(string scene, float timeout, DriverException tooLate, bool logsWaiting)
    {
        for (var time = 0; time < timeout; time++)
        {
            if (Scenes.active == scene)
            {
                Log.Info("Scene is now: " + scene);
                yield return null;
                yield break;
            }
            if (logsWaiting)
                Log.Info("Waiting.....");
            yield return OneSecond;
        }
        throw tooLate;
    }
}
