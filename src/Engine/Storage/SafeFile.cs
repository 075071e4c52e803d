using Engine.Platform;

namespace Engine.Storage;

/// <summary>A file that is whole at every moment: a new one is written beside it and takes its place, and the one before is kept.</summary>
public sealed class SafeFile(string path)
{
    private string New => path + ".new";

    private string Kept => path + ".kept";

    /// <summary>The newest whole version; none if there is no file yet. What can't be parsed is set aside.</summary>
    public T? Read<T>(Func<byte[], T> parse) where T : class
    {
        // The new file stands before the kept one: writing may have ended between the two renamings.
        foreach (var candidate in (ReadOnlySpan<string>)[path, New, Kept])
            if (File.Exists(candidate) && TryRead(candidate, parse) is { } found)
            {
                if (candidate != path)
                    Log.Warning($"'{Path.GetFileName(path)}' was missing or damaged; '{Path.GetFileName(candidate)}' takes its place.");
                return found;
            }
        return null;
    }

    /// <summary>False if the disk is full or the folder can't be written.</summary>
    public bool Write(byte[] content)
    {
        try
        {
            using (var file = new FileStream(New, FileMode.Create, FileAccess.Write))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            if (File.Exists(path))
                File.Move(path, Kept, overwrite: true);
            File.Move(New, path);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(LogLevel.Error, $"Nothing can be saved: {error.Message}");
            return false;
        }
    }

    private T? TryRead<T>(string file, Func<byte[], T> parse) where T : class
    {
        try
        {
            return parse(File.ReadAllBytes(file));
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            Log.Warning($"'{Path.GetFileName(file)}' is damaged: {error.Message}");
            if (file == path)
                File.Move(path, $"{path}.damaged", overwrite: true);
            return null;
        }
    }
}
