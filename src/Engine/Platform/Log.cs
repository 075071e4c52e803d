using System.Collections.Concurrent;
using Engine.Scenes;

namespace Engine.Platform;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

public readonly record struct LogEntry(LogLevel Level, string Text, string? Source);

/// <summary>The program's log: to the console, to a file in the user's folder, and readable by tests.</summary>
public static class Log
{
    private static readonly ConcurrentDictionary<string, int> Repeats = new();
    private static readonly Lock Gate = new();
    private static readonly List<LogEntry> Written = [];
    private static StreamWriter? _file;
    private static int _read;

    /// <summary>Everything logged since the host started.</summary>
    public static LogEntry[] Entries
    {
        get
        {
            lock (Gate)
            {
                _read = Written.Count;
                return Written.ToArray();
            }
        }
    }

    /// <summary>Errors that came after the log was last read: a test that didn't look for them didn't expect them.</summary>
    public static LogEntry[] UnreadErrors
    {
        get
        {
            lock (Gate)
                return Written.Skip(_read).Where(entry => entry.Level == LogLevel.Error).ToArray();
        }
    }

    public static bool HasErrors
    {
        get
        {
            lock (Gate)
                return Written.Exists(entry => entry.Level == LogLevel.Error);
        }
    }

    public static void Info(string text, EngineObject? source = null) => Write(LogLevel.Info, text, source);

    public static void Warning(string text, EngineObject? source = null) => Write(LogLevel.Warning, text, source);

    public static void Error(string text, EngineObject? source = null) => Write(LogLevel.Error, text, source);

    /// <summary>Logs a failure once with its object; repeats are counted and told when the program ends.</summary>
    public static void Exception(Exception error, EngineObject? source)
    {
        var place = error.StackTrace?.Split('\n').FirstOrDefault() ?? "";
        if (Repeats.AddOrUpdate($"{error.GetType()}{error.Message}{place}", 1, (_, count) => count + 1) == 1)
            Write(LogLevel.Error, $"{error.GetType().Name}: {error.Message}\n{error.StackTrace}", source);
    }

    /// <summary>Logs a text the first time only.</summary>
    public static void Once(LogLevel level, string text, EngineObject? source = null)
    {
        if (Repeats.AddOrUpdate(text, 1, (_, count) => count + 1) == 1)
            Write(level, text, source);
    }

    internal static void Open(string? folder)
    {
        lock (Gate)
        {
            Written.Clear();
            _read = 0;
            Repeats.Clear();
            CloseFile();
            if (folder is null)
                return;
            try
            {
                Directory.CreateDirectory(folder);
                _file = new StreamWriter(Path.Combine(folder, "log.txt")) { AutoFlush = true };
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Console.Error.WriteLine($"No log file: {error.Message}");
            }
        }
    }

    internal static void Close()
    {
        foreach (var (text, count) in Repeats)
            if (count > 1)
                Write(LogLevel.Info, $"{count} times: {text.Split('\n')[0]}", null);
        lock (Gate)
            CloseFile();
    }

    private static void Write(LogLevel level, string text, EngineObject? source)
    {
        var name = source.Exists() ? source.Name : null;
        var line = name is null ? $"{level}: {text}" : $"{level}: {text} [{name}]";
        lock (Gate)
        {
            Written.Add(new LogEntry(level, text, name));
            Print(_file, line);
        }
        Print(level == LogLevel.Error ? Console.Error : Console.Out, line);
    }

    /// <summary>A full disk or a closed terminal costs the line, but not the game.</summary>
    private static void Print(TextWriter? writer, string line)
    {
        try
        {
            writer?.WriteLine(line);
        }
        catch (IOException) { }
    }

    private static void CloseFile()
    {
        try
        {
            _file?.Dispose();
        }
        catch (IOException) { }
        _file = null;
    }
}
