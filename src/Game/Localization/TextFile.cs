using System.Text;
using System.Text.Json;
using System.Text.Unicode;

namespace Korvath;

/// <summary>One language's file: a flat list of keys with their texts, null where the English text is meant.</summary>
public static class TextFile
{
    private static readonly JsonReaderOptions Options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>Damage and keys that stand twice are refused with their line, in words for who wrote the file.</summary>
    public static Dictionary<string, string?> Parse(byte[] bytes)
    {
        if (!Utf8.IsValid(bytes))
            throw new JsonException("Its letters are in another encoding: save the file as UTF-8.", null, 0, null);
        var start = bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? Encoding.UTF8.Preamble.Length : 0;
        var reader = new Utf8JsonReader(bytes.AsSpan(start), Options);
        var texts = new Dictionary<string, string?>(1024);
        var read = 0L;
        try
        {
            Expect(reader.Read() && reader.TokenType == JsonTokenType.StartObject, "The file begins with \"{\".", reader.TokenStartIndex);
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var key = reader.GetString()!;
                Expect(!texts.ContainsKey(key), $"The key \"{key}\" stands twice.", reader.TokenStartIndex);
                reader.Read();
                Expect(reader.TokenType is JsonTokenType.String or JsonTokenType.Null, $"The text of \"{key}\" is neither a text nor null.", reader.TokenStartIndex);
                texts[key] = reader.GetString();
                read = reader.BytesConsumed;
            }
        }
        catch (JsonException error) when (error.Message.Contains("invalid after a value"))
        {
            Expect(false, "A comma is missing at the end of this line, or a quotation mark inside its text needs a \\ before it.", read);
        }
        catch (JsonException error) when (error.Message.Contains("invalid within a JSON string"))
        {
            Expect(false, "The text doesn't end in its line: a quotation mark is missing there.", reader.TokenStartIndex);
        }
        return texts;

        void Expect(bool met, string message, long at)
        {
            if (!met)
                throw new JsonException(message, null, bytes.AsSpan(0, start + (int)at).Count((byte)'\n'), null);
        }
    }
}
