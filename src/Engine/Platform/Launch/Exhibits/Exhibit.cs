using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>
/// Something that an option of its own opens in place of the game: a scene, a model, a window.
/// A subsystem adds one by listing it in <see cref="Exhibits"/>.
/// </summary>
public abstract class Exhibit(Option<string> option)
{
    /// <summary>The option that names it.</summary>
    public Option<string> Option { get; } = option;

    /// <summary>Brings it before the eye; false if it can't be had, which the log then tells.</summary>
    public abstract Task<bool> Open(string name);

    /// <summary>Saves what <c>--picture</c> asks for: by default one file for each time of <c>--at</c>.</summary>
    public virtual async Task Save(string file, CommandLine line)
    {
        var opened = Time.Now;
        var times = line.Get(RunOptions.At, [1f]);
        foreach (var time in times)
        {
            await Wait.Until(() => Time.Now >= opened + time - 1e-4);
            using var picture = await Take();
            Write(picture, times.Length == 1 ? file : Numbered(file, time));
        }
    }

    /// <summary>This frame's picture; frames in between are not drawn.</summary>
    protected static async Task<Picture> Take()
    {
        Host.Current.IsDrawing = true;
        await Wait.EndOfFrame;
        Host.Current.IsDrawing = false;
        return Picture.OfScreen();
    }

    protected static void Write(Picture picture, string file)
    {
        if (picture.IsEmpty)
            Log.Error($"The picture {file} is empty.{(Camera.Main.Exists() ? "" : " The scene has no camera: add --from and --towards.")}");
        picture.Save(file);
        Console.WriteLine(file);
    }

    private static string Numbered(string file, float time) =>
        Path.Combine(Path.GetDirectoryName(file) ?? "", FormattableString.Invariant($"{Path.GetFileNameWithoutExtension(file)}-{time}.png"));
}
