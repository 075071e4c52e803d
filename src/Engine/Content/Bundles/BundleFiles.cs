using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Engine.Content;

/// <summary>A bundle is a folder like a content root. It travels as one archive, and its hash tells whether all of it has arrived.</summary>
public static class BundleFiles
{
    private const int MostFiles = 2000;
    private const long MostBytes = 200 << 20;

    /// <summary>The kind of a file in the upper half of an archive's attributes, as Unix writes it.</summary>
    private const int KindMask = 0xF000, PlainFile = 0x8000;

    private static readonly string[] Folders = ["animations", "data", "models", "prefabs", "scenes", "sounds", "sprites", "texts", "windows"];

    /// <summary>Whether these paths could be those of a content root.</summary>
    public static bool AreContent(IReadOnlyCollection<string> paths) =>
        paths.Count > 0 && paths.All(static path => Folders.Contains(ContentPath.Kind(path)));

    /// <summary>The bundles that a root's own folder "server" offers, for whoever looks at all content without waiting for a transfer.</summary>
    public static IEnumerable<string> ServedBy(string root)
    {
        var server = Path.Combine(root, "server");
        return !Directory.Exists(server) ? [] : Directory.EnumerateDirectories(server, "*", SearchOption.AllDirectories)
            .Where(static folder => Directory.EnumerateDirectories(folder).Any(static below => Folders.Contains(Path.GetFileName(below))))
            .Order(StringComparer.Ordinal);
    }

    /// <summary>32 digits over all paths and bytes, however they are packed.</summary>
    public static string Hash(IEnumerable<(string Path, string File)> files)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        var length = new byte[8];
        foreach (var (path, file) in files.OrderBy(static file => file.Path, StringComparer.Ordinal))
        {
            var bytes = File.ReadAllBytes(file);
            BinaryPrimitives.WriteInt64LittleEndian(length, bytes.Length);
            sum.AppendData(Encoding.UTF8.GetBytes(path));
            sum.AppendData(length);
            sum.AppendData(bytes);
        }
        return Convert.ToHexStringLower(sum.GetHashAndReset());
    }

    /// <summary>All files of a folder by their paths in it.</summary>
    public static IEnumerable<(string Path, string File)> In(string folder) =>
        Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Select(file => (ContentPath.Of(file, folder), file));

    public static byte[] Pack(IEnumerable<(string Path, string File)> files)
    {
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (path, file) in files)
                archive.CreateEntryFromFile(file, path);
        return packed.ToArray();
    }

    /// <summary>Writes an archive's files into a folder of their own. One that holds anything else is refused before anything is written.</summary>
    /// <exception cref="InvalidDataException">What is wrong with it.</exception>
    public static void Unpack(string archiveFile, string folder)
    {
        using var archive = ZipFile.OpenRead(archiveFile);
        if (archive.Entries.Count > MostFiles)
            throw new InvalidDataException($"it has {archive.Entries.Count} files");
        foreach (var entry in archive.Entries)
            if (!IsPlain(entry))
                throw new InvalidDataException($"'{entry.FullName}' is no plain file inside it");
        var room = MostBytes;
        if (archive.Entries.Sum(static entry => entry.Length) > room)
            throw new InvalidDataException("it is too large");

        foreach (var entry in archive.Entries)
        {
            var file = Path.Combine(folder, entry.FullName);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using var packed = entry.Open();
            using var written = File.Create(file);
            room = Copy(packed, written, room);
        }
    }

    /// <summary>Fails if there is no room: an archive may lie about its lengths.</summary>
    private static long Copy(Stream from, Stream to, long room)
    {
        var part = new byte[64 << 10];
        while (from.Read(part) is > 0 and var count)
        {
            if ((room -= count) < 0)
                throw new InvalidDataException("it is too large");
            to.Write(part, 0, count);
        }
        return room;
    }

    private static bool IsPlain(ZipArchiveEntry entry)
    {
        var kind = (entry.ExternalAttributes >> 16) & KindMask;
        return kind is 0 or PlainFile && entry.FullName.Split('/').All(static step => step.Length > 0 && step.Trim('.', ' ').Length > 0 && step.AsSpan().IndexOfAny('\\', ':', '\0') < 0);
    }
}
