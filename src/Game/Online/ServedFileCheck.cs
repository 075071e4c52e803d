using System.Text.Json;

namespace Korvath;

/// <summary>What the game's own server would send must be readable.</summary>
internal sealed class ServedFileCheck : IFileCheck
{
    public void Check(ContentStore content)
    {
        foreach (var file in content.FilesIn("server").Where(static file => ContentPath.Ending(file) == ".json"))
            try
            {
                JsonDocument.Parse(File.ReadAllText(content.Find(file)!)).Dispose();
            }
            catch (JsonException error)
            {
                content.Report(ContentFault.Of(file, error));
            }
    }
}
