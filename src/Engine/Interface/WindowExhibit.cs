using Engine.Content;
using Engine.Platform;
using Engine.Platform.Launch;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>A window of the game, filled with its samples, in front of the sky, without playing up to it.</summary>
internal sealed class WindowExhibit() : Exhibit(new Option<string>("--window", "NAME", "shows a window of content/windows", OptionValue.Text))
{
    private const string Stage = "WindowStage";

    public override async Task<bool> Open(string name)
    {
        await Wait.For(Host.Current.Scenes.Load(Stage));
        if (GameObject.FindFirst<Canvas>() is not { } canvas || Resources.Prefab($"UI/{name}") is not { } window)
        {
            Log.Error($"The window '{name}' can't be shown.");
            return false;
        }
        window.Copy(canvas.Transform).GetComponent<ISampled>()?.ShowSample();
        return true;
    }
}
