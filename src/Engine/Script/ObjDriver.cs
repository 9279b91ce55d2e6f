using System.Collections;
using System.Collections.Generic;

namespace Gildenrow.Engine;

/// <summary>What scripts and tests do to a running game: find or fail, wait, press, and call by name.</summary>
public static partial class ObjDriver
{
    public enum By { COMPONENT, NAME }

    public static readonly DriverException TimeOutException = new("TimeOut Exception:");
    public static readonly DriverException ObjNotFoundExcept = new("Object Not Found Exception");
    public static readonly DriverException objNull = new("Object Null: Obj supplied is null");
    public static readonly DriverException objBtnNull = new("Null Ref Exception: Obj does not contain button component ");

    /// <summary>What the last <see cref="WaitForObject"/> found; before the first, an empty object.</summary>
    public static SceneObject AwaitedObj { get => field ??= new SceneObject("awaited"); set; }

    public static SceneObject FindObject(By type, string value) => Helper.LocateObjBy(type, value) ?? throw ObjNotFoundExcept;
    public static List<SceneObject> FindObjects(By type, string value) => Helper.LocateObjsBy(type, value) ?? throw ObjNotFoundExcept;
    public static List<SceneObject> FindObjsWhichContains(By type, string value) => Helper.LocateObjsWhichContains(type, value);
    public static List<string> GetGameObjsDistinctTypes(List<SceneObject> gameObjs) => Helper.GetGameObjsDistinctTypes(gameObjs);

    public static IEnumerator ObjWait(By type, string value, float timeout) => Helper.ObjWait(type, value, timeout);

    public static IEnumerator WaitForObject(By type, string value, float timeoutSeconds)
    {
        yield return ObjWait(type, value, timeoutSeconds);
        AwaitedObj = FindObject(type, value);
    }

    /// <summary>The first look is at once. Without any time to wait it ends quietly.</summary>
    public static IEnumerator WaitForObjsWhichContains(By type, string value, float timeout)
    {
        for (var time = 0; time < timeout; time++)
        {
            Log.Info("Waiting for" + value);
            if (FindObjsWhichContains(type, value).Count > 0)
                yield break;
            yield return Helper.OneSecond;
        }
        if (timeout > 0)
            throw new DriverException($"TimeOut Error: Time Exceeded {timeout} seconds, and obj not found");
    }

    /// <summary>Each enumeration of the result starts a new wait.</summary>
    public static IEnumerable WaitForSceneToBe(string scene, float timeout)
    {
        for (var wait = Helper.WaitForScene(scene, timeout, TimeOutException, logsWaiting: false); wait.MoveNext();)
            yield return wait.Current;
    }

    /// <summary>Fires the click, whatever covers the button and even if it is switched off. Touch is the finger.</summary>
    public static void Tap(SceneObject? obj) => ButtonOf(obj).onClick.Invoke();

    public static bool ButtonInteractable(SceneObject? obj) => ButtonOf(obj).interactable;

    static Button ButtonOf(SceneObject? obj) => (obj.Exists() ? obj : throw objNull).Get<Button>() ?? throw objBtnNull;

    public static void PrintAllComponentsInScene()
    {
        foreach (var typeName in Helper.DistinctNameOfObjTypes())
            Log.Info("Types In Scene" + typeName);
    }
}
