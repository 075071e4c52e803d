using System.Text.Json;

namespace Engine.Content;

/// <summary>Something wrong in a content file.</summary>
public sealed record ContentFault(string File, int Line, string Text)
{
    /// <summary>The fault of a file that is no JSON. The reader's own mention of the line, which counts from 0, is cut off.</summary>
    public static ContentFault Of(string file, JsonException error) =>
        new(file, (int)(error.LineNumber ?? 0) + 1, error.Message.Split(" LineNumber:")[0]);

    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}
