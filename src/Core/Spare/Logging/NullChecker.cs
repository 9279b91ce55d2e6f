/*
 * Logs a NullReferenceException for a missing reference without throwing it, so the caller goes
 * on. Both checks ask IsMissing and leave the wording to Report.
 */
namespace Quenmark.Core;

/// <summary>Reports a reference that somebody forgot to author.</summary>
public static class NullChecker
{
    public static void CheckForNull<T>(object ob, T? parameter)
    {
        if (IsMissing(parameter))
            Report("{0} is null. Please assign {1} to {2}.", typeof(T).Name, "parameter", ob);
    }

    public static void CheckForNull<T>(object ob, T? parameter, string objectName)
    {
        if (IsMissing(parameter))
            Report("{0} is null. Please assign {1} to {2}. Object name: {3}.", typeof(T).Name, "parameter", ob, objectName);
    }

    /// <summary>
    /// A destroyed object or component isn't null to the language, so isAlive has to be asked too.
    /// </summary>
    static bool IsMissing(object? parameter) => parameter is null or SceneObject { isAlive: false } or Component { isAlive: false };

    static void Report(string format, params object?[] args) =>
        Log.Exception(new NullReferenceException(string.Format(format, args)));
}
