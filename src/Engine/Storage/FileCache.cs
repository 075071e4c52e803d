using System.Security.Cryptography;
using Engine.Platform;

namespace Engine.Storage;

/// <summary>Files of one kind in the user's folder that can be made anew at any time. Each begins with a sum over the rest:
/// a worn disk, or on Windows a power cut, can leave one of the right length that is partly empty, and no later start would make it anew.</summary>
internal sealed class FileCache
{
    private static readonly TimeSpan Unused = TimeSpan.FromDays(30);

    private readonly string? _folder;
    private readonly string _ending;
    private readonly DateTime _opened = DateTime.UtcNow.AddSeconds(-0.05); // a disk's clock goes by steps: what is written at once would have been there before

    /// <param name="ending">Of all names. A new one stands for a new form of the files: those without it go at the next tidying.</param>
    public FileCache(string? dataFolder, string kind, string ending = "")
    {
        _ending = ending;
        if (dataFolder is null)
            return;
        _folder = Path.Combine(dataFolder, "cache", kind);
        try
        {
            Directory.CreateDirectory(_folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The cache of {kind} can't be used, so that every start makes them anew: {error.Message}");
            _folder = null;
        }
    }

    public bool IsOpen => _folder is not null;

    /// <summary>It counts as used: what is only kept ready is asked for at each start, and never read.</summary>
    public bool Has(string name) => Open(name, static reader => reader) is not null;

    /// <summary>None if it isn't there, can't be read or isn't what was written.</summary>
    public T? Read<T>(string name, Func<BinaryReader, T?> read) where T : class => Open(name, reader =>
    {
        var sum = reader.ReadUInt64();
        if (sum != SumOf(reader.BaseStream))
            return null;
        reader.BaseStream.Position = sizeof(ulong);
        return read(reader);
    });

    private T? Open<T>(string name, Func<BinaryReader, T?> read) where T : class
    {
        if (PathOf(name) is not { } path || !File.Exists(path))
            return null;
        try
        {
            NoteUse(path);
            using var reader = new BinaryReader(File.OpenRead(path));
            return read(reader);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Write(string name, Action<BinaryWriter> write)
    {
        if (PathOf(name) is not { } path)
            return;
        var part = $"{path}.{Environment.CurrentManagedThreadId}";
        try
        {
            using (var writer = new BinaryWriter(File.Create(part)))
            {
                writer.Write(0ul);
                write(writer);
                writer.Flush();
                writer.BaseStream.Position = sizeof(ulong);
                var sum = SumOf(writer.BaseStream);
                writer.BaseStream.Position = 0;
                writer.Write(sum);
            }
            File.Move(part, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(LogLevel.Warning, $"A file of the cache can't be kept: {error.Message}");
        }
    }

    /// <summary>Deletes what nobody reads any more, and what had long been unused when he last played. Months in which he was away don't count,
    /// at the next start neither: who comes back finds the rest again.</summary>
    public void Tidy()
    {
        if (_folder is null)
            return;
        try
        {
            var files = new DirectoryInfo(_folder).GetFiles();
            var lastUse = files.Select(static file => file.LastAccessTimeUtc).Where(date => date < _opened).DefaultIfEmpty().Max();
            var away = _opened - lastUse;
            foreach (var file in files)
                if (!file.Name.Contains(_ending, StringComparison.Ordinal) || lastUse - file.LastAccessTimeUtc > Unused)
                    file.Delete();
                else if (away > Unused && file.LastAccessTimeUtc < _opened)
                    file.LastAccessTimeUtc += away;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(LogLevel.Warning, $"Old files of the cache can't be deleted: {error.Message}");
        }
    }

    /// <summary>Windows leaves the date as it is when a file is read, and what is used each day would go with what nobody asks for.</summary>
    private static void NoteUse(string path)
    {
        if (DateTime.UtcNow - File.GetLastAccessTimeUtc(path) > TimeSpan.FromDays(1))
            File.SetLastAccessTimeUtc(path, DateTime.UtcNow);
    }

    /// <summary>From where the file stands to its end.</summary>
    private static ulong SumOf(Stream file) => BitConverter.ToUInt64(SHA256.HashData(file));

    /// <summary>A name may be a path: all files stand side by side.</summary>
    private string? PathOf(string name) => _folder is null ? null : Path.Combine(_folder, name.Replace('/', '.') + _ending);
}
