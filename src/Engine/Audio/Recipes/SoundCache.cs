using System.Runtime.InteropServices;
using Engine.Audio.Synthesis;
using Engine.Platform;

namespace Engine.Audio.Recipes;

/// <summary>Rendered sounds in the user's folder, so that only the first start renders them.</summary>
internal sealed class SoundCache
{
    private const int Mark = 0x31444E53; // "SND1"

    private static readonly TimeSpan Unused = TimeSpan.FromDays(30);

    private readonly string? _folder;

    public SoundCache(string? dataFolder)
    {
        if (dataFolder is null)
            return;
        _folder = Path.Combine(dataFolder, "cache", "sounds");
        try
        {
            Directory.CreateDirectory(_folder);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Sounds are rendered at every start: {error.Message}");
            _folder = null;
        }
    }

    public bool IsOpen => _folder is not null;

    public RenderedSound? Read(string fingerprint)
    {
        if (PathOf(fingerprint) is not { } path || !File.Exists(path))
            return null;
        try
        {
            using var reader = new BinaryReader(File.OpenRead(path));
            if (reader.ReadInt32() != Mark)
                return null;
            var (channels, peak, loudness, count) = (reader.ReadInt32(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadInt32());
            if (channels is not (1 or 2) || count <= 0 || count * sizeof(short) != reader.BaseStream.Length - reader.BaseStream.Position)
                return null;
            var samples = new short[count];
            reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
            return new RenderedSound(samples, channels, peak, loudness);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public void Write(string fingerprint, RenderedSound sound)
    {
        if (PathOf(fingerprint) is not { } path)
            return;
        var part = $"{path}.{Environment.CurrentManagedThreadId}";
        try
        {
            using (var writer = new BinaryWriter(File.Create(part)))
            {
                writer.Write(Mark);
                writer.Write(sound.Channels);
                writer.Write(sound.Peak);
                writer.Write(sound.Loudness);
                writer.Write(sound.Samples.Length);
                writer.Write(MemoryMarshal.AsBytes(sound.Samples));
            }
            File.Move(part, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(LogLevel.Warning, $"A rendered sound can't be kept: {error.Message}");
        }
    }

    /// <summary>Deletes what no start has asked for in a long time.</summary>
    public void Tidy()
    {
        if (_folder is null)
            return;
        try
        {
            foreach (var file in new DirectoryInfo(_folder).EnumerateFiles())
                if (DateTime.UtcNow - file.LastAccessTimeUtc > Unused)
                    file.Delete();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(LogLevel.Warning, $"Old rendered sounds can't be deleted: {error.Message}");
        }
    }

    private string? PathOf(string fingerprint) => _folder is null ? null : Path.Combine(_folder, fingerprint);
}
