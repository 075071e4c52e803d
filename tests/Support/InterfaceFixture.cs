using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Tests.Content;

namespace Tests.Interface;

/// <summary>A canvas from a piece of text on a screen of 1920 × 1080, without a picture.</summary>
public abstract class InterfaceFixture : IDisposable
{
    protected readonly ContentFolder Content = new();

    private Host? _host;

    protected Host Host => _host ??= new Host(new HostOptions { IsHeadless = true, IsStepped = true, Width = ScreenSize.Width, Height = ScreenSize.Height, ContentRoots = [Content.Root] });

    /// <summary>To be set before anything is shown.</summary>
    protected (int Width, int Height) ScreenSize { get; set; } = (1920, 1080);

    public virtual void Dispose()
    {
        _host?.Dispose();
        Content.Dispose();
    }

    /// <summary>Shows elements on a canvas, laid out.</summary>
    protected GameObject Show(string elements, string canvas = "")
    {
        Content.Add("prefabs/canvas.xml", $"<canvas {canvas}>{elements}</canvas>");
        var root = Host.Content.Prefab("canvas")!.Copy();
        Host.Frame();
        return root;
    }

    protected static RectTransform Find(string name) => GameObject.Find(name)!.Rect;

    /// <summary>Lower left and upper right corner on the screen.</summary>
    protected static string Corners(string name)
    {
        var corners = Find(name).GetWorldCorners();
        return $"{corners[0].X:0.#} {corners[0].Y:0.#} {corners[2].X:0.#} {corners[2].Y:0.#}";
    }
}
