using Engine.Platform;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>The root of an interface. One unit of the world is one pixel of the screen; this root carries the scale.</summary>
public class Canvas : Component
{
    [Content.Authored] private int _order;
    [Content.Authored] private Vector2 _reference = new(1920, 1080);
    [Content.Authored] private float _match = 1;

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
            _reference = value;
            Fit();
        }
    }

    /// <summary>0 fits the screen's width, 1 its height.</summary>
    public float Match
    {
        get => _match;
        set
        {
            _match = value;
            Fit();
        }
    }

    /// <summary>Pixels for each canvas unit.</summary>
    public float ScaleFactor => MathF.Pow(Screen.Width / _reference.X, 1 - _match) * MathF.Pow(Screen.Height / _reference.Y, _match);

    private bool IsOutermost => Transform.Parent is null || !Transform.Parent.GameObject.GetComponentAbove<Canvas>(withHidden: true).Exists();

    protected internal override void OnCreated() => Fit();

    /// <summary>Spreads the root over the screen.</summary>
    internal void Fit()
    {
        if (GameObject is null || !IsOutermost)
            return;
        var screen = new Vector2(Screen.Width, Screen.Height);
        var scale = ScaleFactor;
        Transform.LocalScale = new Vector3(scale);
        this.Rect.Size = screen / scale;
        Transform.Position = new Vector3(screen * this.Rect.Pivot, 0);
    }
}
