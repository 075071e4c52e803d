namespace Engine.Platform.Launch;

/// <summary>Finds the authored files: beside the program, or above it in a working copy, where changes show at once.</summary>
public static class ContentFolder
{
    private const string Mark = "data/game.xml";

    public static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, Mark)))
                return content;
        }
        throw new DeviceMissingException("The folder 'content' is missing beside the program.");
    }
}
