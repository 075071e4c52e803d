using Engine.Platform.Launch;

namespace Engine.Input.Scripts;

/// <summary>A text that says when which key, finger or button is used; one act a line.</summary>
public sealed class InputScript
{
    private InputScript(IReadOnlyList<ScriptLine> lines) => Lines = lines;

    internal IReadOnlyList<ScriptLine> Lines { get; }

    /// <summary>Throws a <see cref="UsageException"/> that names the first line that can't be understood.</summary>
    public static InputScript Parse(string text, string name = "script")
    {
        var lines = new List<ScriptLine>();
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var words = new ScriptWords(raw.Split('#')[0]);
            if (words.IsOver)
                continue;
            try
            {
                lines.Add(ReadLine(words));
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                throw new UsageException($"{name}, line {number}: '{raw.Trim()}' is not understood.");
            }
        }
        return new InputScript(lines);
    }

    private static ScriptLine ReadLine(ScriptWords words)
    {
        var when = words.Next();
        if (when == "until")
            return new ScriptLine(ScriptTime.Until, 0, words.Rest(), null);
        var time = when.StartsWith('+') ? ScriptTime.AfterLast : ScriptTime.FromStart;
        var line = new ScriptLine(time, ScriptWords.ToNumber(when), "", ScriptActs.Read(words));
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
