using System.Runtime.InteropServices;
using Engine.Audio.Synthesis;

namespace Engine.Audio.Viewing;

/// <summary>Sounds as files that any player opens.</summary>
internal static class WaveFile
{
    private const int HeadLength = 36; // from the format to the samples

    public static void Save(RenderedSound sound, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var writer = new BinaryWriter(File.Create(file));
        writer.Write("RIFF"u8);
        writer.Write(HeadLength + sound.Bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)sound.Channels);
        writer.Write(Samples.Rate);
        writer.Write(Samples.Rate * sound.Channels * sizeof(short));
        writer.Write((short)(sound.Channels * sizeof(short)));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(sound.Bytes);
        writer.Write(MemoryMarshal.AsBytes(sound.Samples));
    }
}
