using System;

namespace Gildenrow.Engine;

public enum LogLevel { Info, Warning, Error, Exception }

/// <summary>What a developer reads afterwards. Never holds a secret.</summary>
public static class Log
{
    /// <summary>Level, text, and the exception if there is one.</summary>
    public static event Action<LogLevel, string, Exception?>? onMessage;

    public static bool isEnabled { get; set; } = true;

    /// <summary>Milder messages reach nobody.</summary>
    public static LogLevel leastLevel { get; set; }

    public static void Info(string text) => Write(LogLevel.Info, text, null);
    public static void Warning(string text) => Write(LogLevel.Warning, text, null);
    public static void Error(string text) => Write(LogLevel.Error, text, null);
    public static void Exception(Exception exception) => Write(LogLevel.Exception, exception.Message, exception);

    static void Write(LogLevel level, string text, Exception? exception)
    {
        if (isEnabled && level >= leastLevel)
            onMessage?.Invoke(level, text, exception);
    }
}
