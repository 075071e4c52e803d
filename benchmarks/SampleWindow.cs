using Engine.Content;
using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Benchmarks;

/// <summary>A window of the game with what its sample fills in. Takes along whatever that has opened.</summary>
internal sealed class SampleWindow : IDisposable
{
    public static readonly string[] Names = [.. Directory.GetFiles("content/windows", "*.xml").Select(static file => Path.GetFileNameWithoutExtension(file))
        .Except(["styles", "words"]).Order(StringComparer.Ordinal).Select(static name => $"UI/{name}")];

    private readonly GameObject _window;

    public SampleWindow(string name)
    {
        _window = Resources.Prefab(name)!.Copy(UIManager.Instance.CanvasTransform);
        Sample = _window.GetComponent<ISampled>();
        Sample?.ShowSample();
    }

    public ISampled? Sample { get; }

    public void Dispose()
    {
        Component.Destroy(_window);
        foreach (var opened in AbstractDialog.all)
            Component.Destroy(opened.GameObject);
    }
}
