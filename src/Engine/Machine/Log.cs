using System;

namespace Gildenrow.Engine;

public enum LogLevel { Info, Warning, Error, Exception }

/// <summary>What a developer reads afterwards. Never holds a secret.</summary>
public static class Log
{
    /// <summary>Level, text, and the exception if there is one.</summary>
    public static event Action<LogLevel, string, Exception?>? onMessage;

    public static void Info(string text) => onMessage?.Invoke(LogLevel.Info, text, null);
    public static void Warning(string text) => onMessage?.Invoke(LogLevel.Warning, text, null);
    public static void Error(string text) => onMessage?.Invoke(LogLevel.Error, text, null);
    public static void Exception(Exception exception) => onMessage?.Invoke(LogLevel.Exception, exception.Message, exception);
}
