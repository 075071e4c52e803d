using System.Runtime.InteropServices;
using Engine.Audio.Synthesis;

namespace Engine.Audio.Viewing;

/// <summary>Sounds as files that any player opens.</summary>
internal static class WaveFile
{
    private const int HeadLength = 36; // from the format to the samples

    private const int Gap = Samples.Rate / 2; // silence between two sounds

    /// <summary>One after another; all must have as many channels as the first.</summary>
    public static void Save(IReadOnlyList<RenderedSound> sounds, string file)
    {
        var channels = sounds[0].Channels;
        var together = sounds.Where(sound => sound.Channels == channels).ToArray();
        var bytes = together.Sum(sound => sound.Bytes + Gap * channels * sizeof(short));
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(HeadLength + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(Samples.Rate);
        writer.Write(Samples.Rate * channels * sizeof(short));
        writer.Write((short)(channels * sizeof(short)));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        foreach (var sound in together)
        {
            writer.Write(MemoryMarshal.AsBytes(sound.Samples));
            writer.Write(new byte[Gap * channels * sizeof(short)]);
        }
    }
}
