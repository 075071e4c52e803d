using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Storage;

namespace Engine.Rendering;

/// <summary>The triangles of a mesh, as the graphics card and the painters of sprites read them.</summary>
internal sealed record MeshShape(Corner[] Corners, uint[] Indices, uint[] Silhouette, MeshPart[] Parts);

/// <summary>The shapes of models in the user's folder, so that only the first start makes them.</summary>
internal sealed class MeshCache
{
    private readonly FileCache _files;

    public MeshCache(string? dataFolder)
    {
        _files = new FileCache(dataFolder, "models");
        Task.Run(_files.Tidy);
    }

    /// <summary>Each name has one file: what has changed takes the place of the old.</summary>
    public MeshShape Bring(string name, MeshBuilder builder)
    {
        if (!_files.IsOpen)
            return builder.MakeShape();
        var fingerprint = builder.Fingerprint();
        if (_files.Read(name, reader => reader.ReadString() == fingerprint ? Read(reader) : null) is { } known)
            return known;
        var shape = builder.MakeShape();
        _files.Write(name, writer =>
        {
            writer.Write(fingerprint);
            Write(writer, shape);
        });
        return shape;
    }

    private static MeshShape Read(BinaryReader reader) =>
        new(ReadArray<Corner>(reader), ReadArray<uint>(reader), ReadArray<uint>(reader), ReadArray<MeshPart>(reader));

    private static void Write(BinaryWriter writer, MeshShape shape)
    {
        WriteArray(writer, shape.Corners);
        WriteArray(writer, shape.Indices);
        WriteArray(writer, shape.Silhouette);
        WriteArray(writer, shape.Parts);
    }

    private static T[] ReadArray<T>(BinaryReader reader) where T : unmanaged
    {
        var bytes = reader.ReadInt32();
        if (bytes < 0 || bytes > reader.BaseStream.Length - reader.BaseStream.Position)
            throw new InvalidDataException("The file was cut off.");
        var items = new T[bytes / Unsafe.SizeOf<T>()];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }

    private static void WriteArray<T>(BinaryWriter writer, T[] items) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(items.AsSpan());
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }
}
