using Engine.Content;
using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Interface;

public enum CanvasSpace
{
    /// <summary>Over the picture of all cameras. One unit of the world is one pixel, origin lower left.</summary>
    Screen,

    /// <summary>In the scene, 0.01 m for each unit: walls hide it, and it takes no touches.</summary>
    World,
}

/// <summary>The root of an interface. On the screen it carries the scale from canvas units to pixels.</summary>
public class Canvas : Component
{
    [Authored] private int _order;
    [Authored] private Vector2 _reference = new(1920, 1080);
    [Authored] private float? _match;
    [Authored] private CanvasSpace _space;
    [Authored, Optional] private Camera? _camera;

    internal static readonly Camera Flat = new() { IsOfCanvas = true };

    /// <summary>Canvases of a higher order are drawn later and touched first.</summary>
    public int Order
    {
        get => _order;
        set => _order = value;
    }

    /// <summary>The screen's size for which the interface was laid out.</summary>
    public Vector2 ReferenceSize
    {
        get => _reference;
        set
        {
            if (_reference == value || !(value.X > 0 && value.Y > 0))
                return;
            _reference = value;
            Fit();
        }
    }

    /// <summary>0 fits the screen's width, 1 its height; none keeps the whole reference size in sight.</summary>
    public float? Match
    {
        get => _match;
        set
        {
            if (_match == value)
                return;
            _match = value;
            Fit();
        }
    }

    public CanvasSpace Space
    {
        get => _space;
        set => _space = value;
    }

    /// <summary>If set, the canvas is drawn only while this camera is on.</summary>
    public Camera? Camera
    {
        get => _camera;
        set
        {
            _camera = value;
            if (value is not null)
                value.IsOfCanvas = true;
        }
    }

    /// <summary>Turns points of the screen into themselves; never missing.</summary>
    public Camera EventCamera => _camera.OrNone() ?? Flat;

    /// <summary>Pixels for each canvas unit.</summary>
    public float ScaleFactor
    {
        get
        {
            if (_space == CanvasSpace.World)
                return 1;
            if (Outer is { } outer)
                return outer.ScaleFactor;
            var (width, height) = (Screen.Width / _reference.X, Screen.Height / _reference.Y);
            return _match is { } match ? MathF.Pow(width, 1 - match) * MathF.Pow(height, match) : Math.Min(width, height);
        }
    }

    /// <summary>Draws the pictures of an element in the background, so that it appears without a jerk.</summary>
    public static void Prepare(GameObject element) => Host.Current.System<InterfaceSystem>().Prepare(element);

    /// <summary>Draws a picture in the background that will be wanted soon.</summary>
    public static void Prepare(Sprite sprite) => Host.Current.System<InterfaceSystem>().Prepare(sprite);

    internal bool IsDrawn => IsActiveAndEnabled && !IsDoomed && (!_camera.Exists() || _camera.IsActiveAndEnabled);

    /// <summary>The canvas around this one, whose scale it follows.</summary>
    private Canvas? Outer => Transform.Parent?.GameObject.GetComponentAbove<Canvas>(withHidden: true);

    /// <summary>Whether a component stands on the screen, where time doesn't stop with the game's.</summary>
    internal static bool IsAround(Component component) =>
        component.GetComponentAbove<Canvas>(withHidden: true) is { Space: CanvasSpace.Screen };

    protected internal override void OnCreated()
    {
        Camera = _camera;
        Fit();
    }

    /// <summary>Spreads the root over the screen.</summary>
    internal void Fit()
    {
        if (GameObject is null || _space == CanvasSpace.World || Outer is not null)
            return;
        var screen = new Vector2(Screen.Width, Screen.Height);
        var scale = ScaleFactor;
        Transform.LocalScale = new Vector3(scale);
        this.Rect.Size = screen / scale;
        Transform.Position = new Vector3(screen * this.Rect.Pivot, 0);
    }
}
