namespace Korvath;

public static partial class AppUtilities
{
    public static string GetManifestHash(string manifestRawText) => GetManifestValue(manifestRawText, "Hash:");

    public static string GetManifestCRC(string manifestRawText) => GetManifestValue(manifestRawText, "CRC:");

    /// <summary>What follows a key and one blank on the first line that begins with the key; otherwise an empty text.</summary>
    public static string GetManifestValue(string manifestRawText, string lookFor)
    {
        foreach (var line in manifestRawText.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (line.StartsWith(lookFor, StringComparison.Ordinal))
                return line.Length > lookFor.Length ? line[(lookFor.Length + 1)..] : "";
        return "";
    }
}
