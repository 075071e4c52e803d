using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>How far a scrolled content may leave its frame.</summary>
public enum ScrollMove
{
    Free,
    Clamped,
    Elastic,
}

/// <summary>Moves its first child under the finger.</summary>
public class Scroll : Component
{
    [Authored] private bool _horizontal;
    [Authored] private bool _vertical;
    [Authored] private ScrollMove _move = ScrollMove.Elastic;
    [Authored] private bool _inertia = true;

    /// <summary>Raised with the new place as a share whenever the content moves.</summary>
    public BindableEvent<Vector2> Changed { get; } = new();

    public bool Horizontal
    {
        get => _horizontal;
        set => _horizontal = value;
    }

    public bool Vertical
    {
        get => _vertical;
        set => _vertical = value;
    }

    public ScrollMove Move
    {
        get => _move;
        set => _move = value;
    }

    /// <summary>The content runs on after the finger has left it.</summary>
    public bool Inertia
    {
        get => _inertia;
        set => _inertia = value;
    }

    public RectTransform Content => (RectTransform)Transform[0];

    /// <summary>The content's anchored position.</summary>
    public Vector2 Place
    {
        get => Content.AnchoredPosition;
        set => Content.AnchoredPosition = value;
    }

    /// <summary>0 shows the left and lower end of the content, 1 the right and upper one.</summary>
    public Vector2 Share
    {
        get
        {
            var hidden = Content.Size - this.Rect.Size;
            var offset = this.Rect.LowerLeft - Content.LowerLeft - new Vector2(Content.LocalPosition.X, Content.LocalPosition.Y);
            return new Vector2(hidden.X > 0 ? offset.X / hidden.X : 0, hidden.Y > 0 ? offset.Y / hidden.Y : 1);
        }
        set
        {
            var hidden = Vector2.Max(Content.Size - this.Rect.Size, Vector2.Zero);
            var place = this.Rect.LowerLeft - Content.LowerLeft - hidden * value;
            Content.LocalPosition = new Vector3(place, Content.LocalPosition.Z);
        }
    }
}
