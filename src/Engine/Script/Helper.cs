/*
 * Answers look-ups by name or component type with filters on Walk, which goes over the active
 * objects afresh for each query. Component queries use Parts, which pairs an object with the type
 * name of each of its components. Look-ups of one object stop at the first match and give null
 * without one. Of the lists, LocateObjsBy throws when it finds nothing, while
 * LocateObjsWhichContains returns an empty list, so that a wait can ask again.
 */
using System.Collections.Generic;
using System.Linq;
using static Gildenrow.Engine.ObjDriver;

namespace Gildenrow.Engine;

/// <summary>Finds objects on the stage, for scripts and tests. Only active objects are found, and nothing is cached.</summary>
public static partial class Helper
{
    /// <summary>
    /// A finished list, so a script may change the stage while it goes through it; Walk reads the
    /// children only as it advances.
    /// </summary>
    public static List<SceneObject> AllGameObjs() => [.. Walk()];
    public static List<string> NameOfAllObjsInScene() => [.. Walk().Select(static thing => thing.name)];
    public static List<string> DistinctNameOfObjTypes() => GetGameObjsDistinctTypes(AllGameObjs());

    public static List<(SceneObject thing, string typeName)> GetAllSceneObjsAndTypes() => [.. Parts()];

    public static List<string> GetGameObjComponentTypes(SceneObject obj) =>
        [.. obj.components.Select(static part => TypeName(part.GetType()))];

    public static List<string> GetGameObjsDistinctTypes(List<SceneObject> gameObjs) =>
        [.. gameObjs.SelectMany(GetGameObjComponentTypes).Distinct()];

    /// <summary>The game's own types go by their bare name, all others with their namespace.</summary>
    public static string TypeName(System.Type type) => type.Namespace == nameof(Gildenrow) ? type.Name : type.FullName!;

    public static bool ObjInScene(By type, string compName) => LocateObjBy(type, compName) != null;

    public static SceneObject? GetCompFirstGameObj(By type, string componentName) =>
        type == By.COMPONENT ? Carrying(componentName).FirstOrDefault() : null;

    /// <summary>
    /// A name may be a path here: "shop/sign" finds a "sign" whose parent is "shop". LocateObjsBy
    /// compares the whole value with the name of one object.
    /// </summary>
    public static SceneObject? LocateObjBy(By type, string value) => type == By.NAME ? Named(value) : GetCompFirstGameObj(type, value);

    /// <summary>Fails when nothing matches. An object is listed once for each of its components that matches.</summary>
    public static List<SceneObject>? LocateObjsBy(By type, string value)
    {
        List<SceneObject>? found = type switch
        {
            By.NAME => [.. Walk().Where(thing => thing.name == value)],
            By.COMPONENT => [.. Carrying(value)],
            _ => null,
        };
        // Null, for a type that is neither of the two, doesn't match the empty pattern and is
        // returned.
        return found is [] ? throw new DriverException("Obj Count Zero Exception: No Objects Available ") : found;
    }

    public static List<SceneObject> LocateObjsWhichContains(By type, string value)
    {
        var found = new List<SceneObject>();
        if (type == By.NAME)
        {
            found.AddRange(Walk().Where(thing => thing.name.Contains(value)));
            Log.Info($"The Objs we have by name: {found.Count}");
        }
        else if (type == By.COMPONENT)
        {
            // The namespace counts as well: "Engine" matches each type in Gildenrow.Engine. An
            // object with two matching components is added twice.
            foreach (var (thing, typeName) in Parts().Where(part => part.typeName.Contains(value)))
            {
                Log.Info($"Value is pair is: {typeName} we have {value}");
                found.Add(thing);
            }
        }
        return found;
    }

    static IEnumerable<SceneObject> Carrying(string typeName) =>
        Parts().Where(part => part.typeName == typeName).Select(static part => part.thing);

    /// <summary>
    /// Takes the runtime type alone, so the name of a base class finds nothing here, unlike in
    /// ObjDriver's named calls.
    /// </summary>
    static IEnumerable<(SceneObject thing, string typeName)> Parts() =>
        Walk().SelectMany(static thing => thing.components, static (thing, part) => (thing, TypeName(part.GetType())));
}
