namespace Engine.Content;

/// <summary>Something wrong in a content file.</summary>
public sealed record ContentFault(string File, int Line, string Text)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}: {Text}" : $"{File}: {Text}";
}
