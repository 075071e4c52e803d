/*
 * Takes the interface through its steps: ReadEvents follows the screen size, advances sprite loads
 * and passes on pointers and keys, Layout arranges the groups, and Draw paints the screen canvases
 * and hands their quads to the renderer. Canvases in the world go another way, through
 * DrawInWorld, which the picture system calls with a camera. Both ways share one draw list, so
 * each clears it first and renders it before it returns. Without a window there is no renderer,
 * and Draw does nothing.
 */
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Lays out, draws and operates all canvases.</summary>
internal sealed class InterfaceSystem : HostSystem
{
    private readonly DrawList _list = new();
    private readonly LetterPage _letters = new();
    private readonly PicturePages _pictures = new();
    private readonly CanvasPainter _painter;
    private readonly InterfaceRenderer? _renderer;
    private readonly CanvasSet _canvases = new();
    /// <summary>
    /// The size last followed. It starts at zero, so the first real size counts as a change and
    /// sets the scale.
    /// </summary>
    private Vector2 _screen;

    public InterfaceSystem(Window? window)
    {
        if (window is not null && FontBook.IsEmpty)
            throw new DeviceMissingException("No font is installed: install one, such as the package fonts-dejavu-core.");
        Pointers.Pressed += LeaveField;
        _painter = new CanvasPainter(new Painter(_list, _pictures, _letters));
        if (window is not null)
            _renderer = new InterfaceRenderer(window.Gl, _letters, _pictures);
        // Looked up only here: if the picture system is not there yet, canvases in the world are
        // not hooked up.
        if (Host.Current.FindSystem<PictureSystem>() is { } picture)
            picture.WorldDrawn = DrawInWorld;
    }

    public FontBook Fonts { get; } = new();

    public PointerSystem Pointers { get; } = new();

    public List<SpriteLoad> Loads { get; } = [];

    /// <summary>The field that has the keyboard.</summary>
    public TextField? Focused { get; set; }

    public Dropdown? OpenDropdown { get; set; }

    public override FrameWork Work => FrameWork.Interface;

    public override int DrawCalls => _list.Batches.Length;

    public override void ReadEvents()
    {
        FollowScreen();
        // The step back after a removal lets the load that slides into the free place advance in
        // this pass too.
        for (var i = 0; i < Loads.Count; i++)
            if (Loads[i].Advance())
                Loads.RemoveAt(i--);
        Pointers.Advance();
        Focused?.ReadKeys();
        OpenDropdown?.ReadKeys();
    }

    public override void Layout()
    {
        var models = GameObject.FindAll<ModelView>();
        for (var i = 0; i < models.Count; i++)
            ((ModelView)models[i]).Gather();
        Pointers.CheckPressed();
        var groups = GameObject.FindAll<LayoutGroup>();
        // A group directly below another is not started here. With a plain box between the two,
        // the inner one is started on its own.
        for (var i = 0; i < groups.Count; i++)
            if (groups[i] is LayoutGroup { Enabled: true, IsDoomed: false } group && group.Transform.Parent?.GameObject.GetComponent<LayoutGroup>() is null)
                group.Arrange();
    }

    public void Prepare(GameObject element)
    {
        foreach (var image in element.GetComponentsBelow<Image>(withHidden: true))
            if (image.Sprite is { } sprite)
                Prepare(sprite);
    }

    public void Prepare(Sprite sprite)
    {
        if (_renderer is not null)
            _pictures.Prepare(sprite);
    }

    public override void Draw()
    {
        if (_renderer is null)
            return;
        Paint();
        _renderer.DrawModels(_list, Host.Current.System<PictureSystem>().Stage);
        _renderer.Draw(_list);
    }

    public override void Dispose()
    {
        BackgroundPicture.FinishAll();
        _renderer?.Dispose();
        _letters.Dispose();
        base.Dispose();
    }

    /// <summary>Gathers the quads of all canvases on the screen.</summary>
    internal void Paint()
    {
        _list.Clear();
        foreach (var canvas in _canvases.Find(CanvasSpace.Screen))
            _painter.Paint(canvas);
    }

    /// <summary>A press anywhere else ends the entry.</summary>
    private void LeaveField(GameObject? pressed)
    {
        // A press on the field or on anything below it, such as its text, keeps the entry; a press
        // on nothing ends it.
        if (Focused is { } field && !(pressed.Exists() && field.Transform.IsAboveOrSame(pressed.Transform)))
            field.Leave();
    }

    private void DrawInWorld(Camera camera, Matrix4x4 view)
    {
        _list.Clear();
        // How many canvas units a metre covers at a distance of one metre. At 1080 pixels, scale 1
        // and a field of view of 60 degrees this is 1080 / 1.155, about 935; a canvas five metres
        // away gets 187.
        var metreAhead = Screen.Height / _pictures.Scale / (2 * MathF.Tan(camera.FieldOfView / 2 * Turn.ToRadians));
        foreach (var canvas in _canvases.Find(CanvasSpace.World))
            if (camera.Layers.Contains(canvas.GameObject.Layer))
                _painter.Paint(canvas, metreAhead / Vector3.Distance(camera.Transform.Position, canvas.Transform.Position));
        _renderer!.DrawInWorld(_list, view);
    }

    private void FollowScreen()
    {
        var screen = new Vector2(Screen.Width, Screen.Height);
        if (_screen == screen)
            return;
        _screen = screen;
        // The tighter direction decides: 2560 x 1080 gives min(1.33, 1) = 1. A new scale empties
        // the picture pages, so this must not run in every frame.
        _pictures.SetScale(Math.Min(screen.X / 1920, screen.Y / 1080));
        // Hidden canvases are fitted too, or they would keep the old size when shown later.
        foreach (var canvas in GameObject.FindAllWithHidden<Canvas>())
            canvas.Fit();
    }
}
