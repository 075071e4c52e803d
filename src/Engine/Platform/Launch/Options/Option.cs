using System.Globalization;
using Engine.Content;

namespace Engine.Platform.Launch;

/// <summary>An option of the program: its name, what stands after it, and what it does.</summary>
public abstract class Option(string name, string placeholder, string does)
{
    public string Name { get; } = name;

    /// <summary>Stands for the value in the list of options; empty for a switch.</summary>
    public string Placeholder { get; } = placeholder;

    public string Does { get; } = does;

    /// <summary>Throws a <see cref="FormatException"/> for a text that doesn't fit.</summary>
    internal abstract object Read(string text);
}

/// <summary>An option whose value is read once, before anything starts.</summary>
public sealed class Option<T>(string name, string placeholder, string does, Func<string, T> read) : Option(name, placeholder, does)
    where T : notnull
{
    internal override object Read(string text) => read(text);
}

/// <summary>Readers for the values of options.</summary>
public static class OptionValue
{
    public static string Text(string text) => text;

    public static string Folder(string text) => Directory.Exists(text) ? text : throw new UsageException($"There is no folder '{text}'.");

    public static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Times a second.</summary>
    public static int Rate(string text) => Whole(text) is > 0 and var rate ? rate : throw new FormatException();

    public static float Number(string text) => WrittenNumber.Read(text);

    /// <summary>Numbers with commas between them.</summary>
    public static float[] Numbers(string text) => Array.ConvertAll(text.Split(','), Number);

    /// <summary>Three numbers with blanks between them.</summary>
    public static Vector3 Place(string text)
    {
        var parts = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number);
        return parts.Length == 3 ? new Vector3(parts) : throw new FormatException();
    }

    /// <summary>Width and height, as in 1920x1080.</summary>
    public static (int Width, int Height) Size(string text)
    {
        var parts = Array.ConvertAll(text.Split('x'), Whole);
        return parts is [> 0 and <= 8192, > 0 and <= 8192] ? (parts[0], parts[1]) : throw new FormatException();
    }
}
