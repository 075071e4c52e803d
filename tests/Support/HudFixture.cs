using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Tests.Content;

namespace Tests;

/// <summary>The game's windows and HUD on a screen of 1920 × 1080, without a level and without a picture.</summary>
public abstract class HudFixture : IDisposable
{
    protected readonly ContentFolder Content = new();
    protected readonly Host Host;

    protected HudFixture()
    {
        Host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, Width = 1920, Height = 1080, ContentRoots = [GameContent.Folder, Content.Root] });
        new GameObject("store").Copy().AddComponent<PlayerLocalDataController>();
    }

    public void Dispose()
    {
        Host.Dispose();
        Content.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            Host.Frame();
    }

    /// <summary>Shows elements on a canvas and lets them start.</summary>
    protected GameObject Show(string elements)
    {
        Content.Add("prefabs/trial.xml", $"<canvas>{elements}</canvas>");
        Host.Content.Refresh();
        var root = Host.Content.Prefab("trial")!.Copy();
        Run(1);
        return root;
    }
}
