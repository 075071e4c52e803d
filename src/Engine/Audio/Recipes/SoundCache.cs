using Engine.Audio.Synthesis;
using Engine.Storage;

namespace Engine.Audio.Recipes;

/// <summary>Rendered sounds in the user's folder, so that only the first start renders them.</summary>
internal sealed class SoundCache(string? dataFolder)
{
    private const int Mark = 0x33444E53; // "SND3"

    private readonly FileCache _files = new(dataFolder, "sounds", ".snd3");

    public bool IsOpen => _files.IsOpen;

    public bool Has(string fingerprint) => _files.Has(fingerprint);

    public RenderedSound? Read(string fingerprint) => _files.Read(fingerprint, static reader =>
    {
        if (reader.ReadInt32() != Mark)
            return null;
        var (channels, peak, loudness, count) = (reader.ReadInt32(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadInt32());
        if (channels is not (1 or 2) || count <= 0 || Packing.SizeOf(count, channels) != reader.BaseStream.Length - reader.BaseStream.Position)
            return null;
        var packed = new byte[Packing.SizeOf(count, channels)];
        reader.BaseStream.ReadExactly(packed);
        var samples = new short[count];
        Packing.Unpack(packed, channels, samples);
        return new RenderedSound(samples, channels, peak, loudness);
    });

    public void Write(string fingerprint, RenderedSound sound) => _files.Write(fingerprint, writer =>
    {
        writer.Write(Mark);
        writer.Write(sound.Channels);
        writer.Write(sound.Peak);
        writer.Write(sound.Loudness);
        writer.Write(sound.Samples.Length);
        writer.Write(Packing.Pack(sound.Samples, sound.Channels));
    });

    public void Tidy() => _files.Tidy();
}
