namespace Quenmark.Core;

/// <summary>A kind of message, numbered as the remote settings number it. The numbers don't follow the severity.</summary>
public enum LogType { Error, Assert, Warning, Log, Exception }

public static class LogTypeExtensions
{
    /// <summary>The mildest messages that a filter set to this kind lets through.</summary>
    public static LogLevel ToLeastLevel(this LogType type) => type switch
    {
        LogType.Error or LogType.Assert => LogLevel.Error,
        LogType.Warning => LogLevel.Warning,
        LogType.Exception => LogLevel.Exception,
        _ => LogLevel.Info,
    };
}
