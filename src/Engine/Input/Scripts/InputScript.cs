using Engine.Content;
using Engine.Platform.Launch;

namespace Engine.Input.Scripts;

/// <summary>A text that says when which key, finger or button is used; one act a line.</summary>
public sealed class InputScript
{
    private InputScript(IEnumerable<ScriptLine> lines, bool isLive = false) => (Lines, IsLive) = (lines, isLive);

    internal IEnumerable<ScriptLine> Lines { get; }

    /// <summary>Somebody writes it while the game runs, and looks at each picture before he goes on.</summary>
    internal bool IsLive { get; }

    /// <summary>Throws a <see cref="UsageException"/> that names the first line that can't be understood.</summary>
    public static InputScript Parse(string text, string name = "script")
    {
        var lines = new List<ScriptLine>();
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            try
            {
                if (ReadLine(raw) is { } line)
                    lines.Add(line);
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                throw new UsageException($"{name}, line {number}: '{raw.Trim()}' is not understood.");
            }
        }
        return new InputScript(lines);
    }

    /// <summary>Reads each line when the one before has begun: the game stands still until it comes.</summary>
    public static InputScript Follow(TextReader reader) => new(ReadLive(reader), isLive: true);

    private static IEnumerable<ScriptLine> ReadLive(TextReader reader)
    {
        while (reader.ReadLine() is { } raw)
            if (ReadLineOrComplain(raw) is { } line)
                yield return line;
    }

    private static ScriptLine? ReadLineOrComplain(string raw)
    {
        try
        {
            return ReadLine(raw);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Console.Error.WriteLine($"'{raw.Trim()}' is not understood.");
            return null;
        }
    }

    /// <summary>None for a line that is empty or only a remark.</summary>
    private static ScriptLine? ReadLine(string raw)
    {
        var words = new ScriptWords(raw.Split('#')[0]);
        if (words.IsOver)
            return null;
        var when = words.Next();
        if (when == "until")
            return new ScriptLine(ScriptTime.Until, 0, words.Rest(), null);
        var time = when.StartsWith('+') ? ScriptTime.AfterLast : ScriptTime.FromStart;
        var line = new ScriptLine(time, WrittenNumber.Read(when), "", ScriptActs.Read(words));
        return words.IsOver ? line : throw new FormatException();
    }
}

internal enum ScriptTime
{
    FromStart,
    AfterLast,
    /// <summary>Once an object of the given name is active.</summary>
    Until,
}

/// <summary>One act and its time in real seconds.</summary>
internal sealed record ScriptLine(ScriptTime When, double Seconds, string Awaited, Func<ScriptPlayer, Task>? Act);
