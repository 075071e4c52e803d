using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Engine.Content;
using Engine.Platform;
using Engine.Storage;

namespace Engine.Interface;

/// <summary>Pictures of whole scenes in the user's folder. To know which files one scene shows takes as long as to paint it,
/// so any change of the content, or of the program, has all painted anew.</summary>
internal sealed class ViewCache(ContentStore content)
{
    private readonly FileCache _files = new(Host.Current.Options.DataFolder, "views");
    private readonly Lazy<string> _state = new(() => StateOf(content));

    public Pixels? Bring(string name, Func<Pixels?> paint)
    {
        if (!_files.IsOpen)
            return paint();
        if (_files.Read(name, Read) is { } known)
            return known;
        if (paint() is not { } painted)
            return null;
        _files.Write(name, writer =>
        {
            writer.Write(_state.Value);
            writer.Write(painted.Width);
            writer.Write(painted.Height);
            writer.Write(painted.Bytes);
        });
        return painted;
    }

    private Pixels? Read(BinaryReader reader)
    {
        if (reader.ReadString() != _state.Value)
            return null;
        var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
        var bytes = reader.ReadBytes(width * height * 4);
        return bytes.Length == width * height * 4 ? new Pixels(width, height, bytes) : null;
    }

    private static string StateOf(ContentStore content)
    {
        var state = new StringBuilder();
        foreach (var program in (ReadOnlySpan<Assembly?>)[typeof(ViewCache).Assembly, Assembly.GetEntryAssembly()])
            state.Append(program?.ManifestModule.ModuleVersionId);
        foreach (var file in content.Files.Select(file => new FileInfo(content.Find(file)!)))
            state.Append(file.FullName).Append(file.Length).Append(file.LastWriteTimeUtc.Ticks);
        state.AppendJoin(' ', content.Replaced);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(state.ToString())));
    }
}
