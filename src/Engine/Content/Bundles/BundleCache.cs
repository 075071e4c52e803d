using System.Text.RegularExpressions;
using Engine.Platform;

namespace Engine.Content;

/// <summary>The bundles that have arrived, unpacked: a folder for each name and hash, wherever they came from. Can be used in the background.</summary>
public sealed partial class BundleCache : IDisposable
{
    private const string Arriving = ".part";

    private readonly string _folder;
    private readonly bool _isPassing;

    /// <summary>Without a folder for its data the program keeps them until it ends.</summary>
    public BundleCache(string? dataFolder)
    {
        _isPassing = dataFolder is null;
        _folder = dataFolder is null ? Directory.CreateTempSubdirectory("bundles").FullName : Path.Combine(dataFolder, "bundles");
    }

    /// <summary>Whether a name may become a part of paths and addresses.</summary>
    public static bool IsName(string name) => PlainName().IsMatch(name);

    public static bool IsHash(string hash) => PlainHash().IsMatch(hash);

    public bool Holds(string name, string hash) => FolderOf(name, hash) is { } folder && Directory.Exists(folder);

    /// <summary>Where a transfer may write before <see cref="Keep"/> takes it.</summary>
    public string FileFor(string name)
    {
        Directory.CreateDirectory(_folder);
        return Path.Combine(_folder, $"{name}.zip");
    }

    /// <summary>Unpacks an archive if it is what its hash says, and deletes it in any case.</summary>
    /// <exception cref="InvalidDataException">It isn't.</exception>
    public void Keep(string archive, string name, string hash) => Keep(archive, name, hash, isHash: true);

    /// <summary>For old lists, which have versions and no hashes: nothing tells whether all has arrived but the archive itself.</summary>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public void KeepVersion(string archive, string name, int version) => Keep(archive, name, $"{version:x32}", isHash: false);

    private void Keep(string archive, string name, string hash, bool isHash)
    {
        var folder = FolderOf(name, hash) ?? throw new InvalidDataException("its name or hash can't be used");
        var arriving = folder + Arriving;
        try
        {
            Remove(arriving);
            Directory.CreateDirectory(arriving);
            BundleFiles.Unpack(archive, arriving);
            if (isHash && BundleFiles.Hash(BundleFiles.In(arriving)) != hash.ToLowerInvariant())
                throw new InvalidDataException("it isn't what its hash says");
            Remove(folder);
            Directory.Move(arriving, folder);
        }
        finally
        {
            Remove(arriving);
            File.Delete(archive);
        }
    }

    /// <summary>The bundle as it was kept; none if it isn't there or has been changed, and then it is gone.</summary>
    public ContentBundle? Open(string name, string hash, ContentStore game)
    {
        if (FolderOf(name, hash) is not { } folder || !Directory.Exists(folder))
            return null;
        if (BundleFiles.Hash(BundleFiles.In(folder)) == hash.ToLowerInvariant())
            return new ContentBundle(name, folder, game);
        Remove(folder);
        return null;
    }

    public ContentBundle? OpenVersion(string name, int version, ContentStore game) =>
        FolderOf(name, $"{version:x32}") is { } folder && Directory.Exists(folder) ? new ContentBundle(name, folder, game) : null;

    /// <summary>Deletes all other versions of a bundle.</summary>
    public void KeepOnly(string name, string hash)
    {
        if (FolderOf(name, hash) is not { } kept || !Directory.Exists(kept))
            return;
        foreach (var other in new DirectoryInfo(kept).Parent!.GetDirectories())
            if (other.Name != Path.GetFileName(kept)) // whole paths may differ in how they are written
                Remove(other.FullName);
    }

    public void Clear() => Remove(_folder);

    public void Dispose()
    {
        if (_isPassing)
            Clear();
    }

    /// <summary>What can't be deleted now is deleted with the next version.</summary>
    private static void Remove(string folder)
    {
        try
        {
            if (Directory.Exists(folder))
                Directory.Delete(folder, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(LogLevel.Warning, $"Old downloaded content can't be deleted: {error.Message}");
        }
    }

    private string? FolderOf(string name, string hash) =>
        IsName(name) && IsHash(hash) ? Path.Combine(_folder, name, hash.ToLowerInvariant()) : null;

    [GeneratedRegex(@"\A[A-Za-z0-9][A-Za-z0-9_-]{0,63}\z")]
    private static partial Regex PlainName();

    [GeneratedRegex(@"\A[0-9A-Fa-f]{32}\z")]
    private static partial Regex PlainHash();
}
