using Engine.Content;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>A scene as the game itself loads it; one that is still to be delivered, too.</summary>
internal sealed class SceneExhibit() : Exhibit(RunOptions.Scene)
{
    public override async Task<bool> Open(string name)
    {
        var content = Host.Current.Content;
        if (content.Find($"scenes/{name}.xml") is null)
            foreach (var bundle in content.Roots.SelectMany(BundleFiles.ServedBy).Where(folder => File.Exists(Path.Combine(folder, "scenes", $"{name}.xml"))).ToArray())
                content.Add(bundle);
        var load = Host.Current.Scenes.Load(name);
        await Wait.For(load);
        return load.Scene is not null;
    }
}
