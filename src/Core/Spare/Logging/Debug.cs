/*
 * Passes messages and exceptions on to Log.
 */
namespace Quenmark.Core;

/// <summary>Another name for the log.</summary>
public static class Debug
{
    public static void LogError(object? message) => Log.Error(message?.ToString() ?? "Null");

    /// <summary>
    /// A context that exists adds its name in brackets; without one, a null message is logged as
    /// Null.
    /// </summary>
    public static void LogError(object? message, SceneObject? context) =>
        Log.Error(context.Exists() ? $"{message} ({context!.name})" : $"{message ?? "Null"}");

    /// <summary>
    /// The invariant culture keeps numbers alike on all machines.
    /// </summary>
    public static void LogErrorFormat(string format, params object?[] args) =>
        Log.Error(string.Format(System.Globalization.CultureInfo.InvariantCulture, format, args));

    public static void LogException(Exception exception) => Log.Exception(exception);
}
