using Engine.Content;
using Engine.Scenes;

namespace Engine.Interface;

/// <summary>Places its visible children in order, before each drawing or when asked.</summary>
public abstract class LayoutGroup : Component
{
    [Authored] private float _gap;

    /// <summary>Room between two children.</summary>
    public float Gap
    {
        get => _gap;
        set => _gap = value;
    }

    /// <summary>Places the children now, for code that reads their places in the same frame.</summary>
    public abstract void Arrange();
}

/// <summary>From left to right.</summary>
public class Row : LayoutGroup
{
    public override void Arrange() { }
}

/// <summary>From top to bottom.</summary>
public class Column : LayoutGroup
{
    public override void Arrange() { }
}
