using System.Text;
using Engine.Content;

namespace Engine.Interface;

/// <summary>One character of a text with the colour and size that markup gives it.</summary>
internal readonly record struct MarkedLetter(int Code, Vector4? Colour, float? Size);

/// <summary>Reads &lt;color=…&gt; and &lt;size=…&gt; in any letter case. What isn't closed or understood is shown as it stands.</summary>
internal static class Markup
{
    public static void Read(string text, bool hasMarkup, List<MarkedLetter> into)
    {
        into.Clear();
        var tags = hasMarkup && text.Contains('<') ? FindTags(text) : [];
        var colours = new Stack<Vector4>();
        var sizes = new Stack<float>();
        for (var i = 0; i < text.Length;)
        {
            if (tags.TryGetValue(i, out var tag))
            {
                if (tag.Opens && tag.Colour is { } colour)
                    colours.Push(colour);
                else if (tag.Opens)
                    sizes.Push(tag.Size);
                else if (tag.IsColour)
                    colours.Pop();
                else
                    sizes.Pop();
                i += tag.Length;
                continue;
            }
            if (Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length) != System.Buffers.OperationStatus.Done)
                rune = new Rune(0xFFFD);
            if (rune.Value != '\r')
                into.Add(new MarkedLetter(rune.Value, colours.TryPeek(out var inColour) ? inColour : null, sizes.TryPeek(out var inSize) ? inSize : null));
            i += length;
        }
    }

    private static Dictionary<int, Tag> FindTags(string text)
    {
        var found = new Dictionary<int, Tag>();
        var open = new Stack<int>();
        for (var start = text.IndexOf('<'); start >= 0; start = text.IndexOf('<', start + 1))
        {
            if (ReadTag(text, start) is not { } tag)
                continue;
            if (tag.Opens)
            {
                open.Push(start);
                found[start] = tag;
            }
            else if (open.TryPeek(out var last) && found[last].IsColour == tag.IsColour)
            {
                open.Pop();
                found[start] = tag;
            }
        }
        foreach (var unclosed in open)
            found.Remove(unclosed);
        return found;
    }

    private static Tag? ReadTag(string text, int start)
    {
        var end = text.IndexOf('>', start);
        if (end < 0)
            return null;
        var inner = text.AsSpan(start + 1, end - start - 1);
        var length = end - start + 1;
        if (inner.Equals("/color", StringComparison.OrdinalIgnoreCase))
            return new Tag(length, false, true, null, 0);
        if (inner.Equals("/size", StringComparison.OrdinalIgnoreCase))
            return new Tag(length, false, false, null, 0);
        if (inner.StartsWith("color=", StringComparison.OrdinalIgnoreCase) && ColourText.TryRead(inner[6..].Trim('"'), out var colour))
            return new Tag(length, true, true, colour, 0);
        if (inner.StartsWith("size=", StringComparison.OrdinalIgnoreCase)
            && WrittenNumber.TryRead(inner[5..].Trim('"'), out float size) && size is > 0 and < 1000)
            return new Tag(length, true, false, null, size);
        return null;
    }

    private readonly record struct Tag(int Length, bool Opens, bool IsColour, Vector4? Colour, float Size);
}
