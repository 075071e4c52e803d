using Engine.Platform;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Lays out, draws and operates all canvases.</summary>
internal sealed class InterfaceSystem : HostSystem
{
    private static readonly Comparison<Canvas> ByOrder = static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Serial.CompareTo(b.Serial);

    private readonly DrawList _list = new();
    private readonly LetterPage _letters = new();
    private readonly PicturePages _pictures = new();
    private readonly CanvasPainter _painter;
    private readonly InterfaceRenderer? _renderer;
    private readonly List<Canvas> _canvases = [];
    private Vector2 _screen;

    public InterfaceSystem(Window? window)
    {
        _painter = new CanvasPainter(new Painter(_list, _pictures, _letters));
        if (window is not null)
            _renderer = new InterfaceRenderer(window.Gl, _letters, _pictures);
    }

    public FontBook Fonts { get; } = new();

    public List<SpriteLoad> Loads { get; } = [];

    /// <summary>The last picture's quads and calls, for measuring.</summary>
    public DrawList List => _list;

    public override void ReadEvents()
    {
        FollowScreen();
        for (var i = 0; i < Loads.Count; i++)
            if (Loads[i].Advance())
                Loads.RemoveAt(i--);
    }

    public override void Layout()
    {
        var groups = GameObject.FindAll<LayoutGroup>();
        for (var i = 0; i < groups.Count; i++)
            if (groups[i] is LayoutGroup { Enabled: true, IsDoomed: false } group && group.Transform.Parent?.GameObject.GetComponent<LayoutGroup>() is null)
                group.Arrange();
    }

    public override void Draw()
    {
        if (_renderer is null)
            return;
        Paint();
        _renderer.Draw(_list);
    }

    public override void Dispose()
    {
        _renderer?.Dispose();
        _letters.Dispose();
        base.Dispose();
    }

    /// <summary>Gathers the quads of all canvases on the screen.</summary>
    internal void Paint()
    {
        _list.Clear();
        _canvases.Clear();
        foreach (var component in GameObject.FindAll<Canvas>())
            if (component is Canvas { IsDrawn: true, Space: CanvasSpace.Screen } canvas)
                _canvases.Add(canvas);
        _canvases.Sort(ByOrder);
        foreach (var canvas in _canvases)
            _painter.Paint(canvas);
    }

    private void FollowScreen()
    {
        var screen = new Vector2(Screen.Width, Screen.Height);
        if (_screen == screen)
            return;
        _screen = screen;
        _pictures.SetScale(Math.Min(screen.X / 1920, screen.Y / 1080));
        foreach (var canvas in GameObject.FindAllWithHidden<Canvas>())
            canvas.Fit();
    }
}
