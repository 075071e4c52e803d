using System.Text;
using System.Text.Json;

namespace Korvath;

/// <summary>One language's file: a flat list of keys with their texts, null where the English text is meant.</summary>
public static class TextFile
{
    private static readonly JsonReaderOptions Options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Damage and keys that stand twice are refused with their line.</summary>
    public static Dictionary<string, string?> Parse(byte[] bytes)
    {
        var start = bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
        var reader = new Utf8JsonReader(bytes.AsSpan(start), Options);
        var texts = new Dictionary<string, string?>(1024);
        Expect(reader.Read() && reader.TokenType == JsonTokenType.StartObject, "The file begins with \"{\".", reader);
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var key = reader.GetString()!;
            Expect(!texts.ContainsKey(key), $"The key \"{key}\" stands twice.", reader);
            reader.Read();
            Expect(reader.TokenType is JsonTokenType.String or JsonTokenType.Null, $"The text of \"{key}\" is neither a text nor null.", reader);
            texts[key] = reader.GetString();
        }
        return texts;

        void Expect(bool met, string message, in Utf8JsonReader at)
        {
            if (!met)
                throw new JsonException(message, null, bytes.AsSpan(0, start + (int)at.TokenStartIndex).Count((byte)'\n'), null);
        }
    }
}
