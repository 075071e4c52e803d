using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>A scene as the game itself loads it.</summary>
internal sealed class SceneExhibit() : Exhibit(RunOptions.Scene)
{
    public override async Task<bool> Open(string name)
    {
        var load = Host.Current.Scenes.Load(name);
        await Wait.For(load);
        return load.Scene is not null;
    }
}
