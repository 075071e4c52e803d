namespace Engine.Storage;

/// <summary>Another program already uses the folder of preferences: two would overwrite each other's progress.</summary>
public sealed class AlreadyRunningException() : Exception("The game is already running.");

/// <summary>Claims a data folder for this program; the claim ends with its process.</summary>
internal sealed class FolderLock : IDisposable
{
    private readonly FileStream? _file;

    private FolderLock(FileStream? file) => _file = file;

    /// <summary>None is needed without a folder; one that can't be written needs no guard.</summary>
    public static FolderLock Take(string? folder)
    {
        if (folder is null)
            return new FolderLock(null);
        var path = Path.Combine(folder, "running");
        try
        {
            Directory.CreateDirectory(folder);
            return new FolderLock(new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (UnauthorizedAccessException)
        {
            return new FolderLock(null);
        }
        catch (IOException)
        {
            return File.Exists(path) ? TakeForReading(path) : new FolderLock(null);
        }
    }

    /// <summary>A disk that can't be written refuses in the same way as a file that somebody holds. Only the latter can't be read either.</summary>
    private static FolderLock TakeForReading(string path)
    {
        try
        {
            return new FolderLock(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None));
        }
        catch (IOException)
        {
            throw new AlreadyRunningException();
        }
    }

    public void Dispose() => _file?.Dispose();
}
