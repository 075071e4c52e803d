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
        catch (IOException) when (File.Exists(path))
        {
            throw new AlreadyRunningException();
        }
        catch (IOException)
        {
            return new FolderLock(null);
        }
    }

    public void Dispose() => _file?.Dispose();
}
