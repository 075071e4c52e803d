namespace Engine.Interface;

/// <summary>An unseen area for pointers.</summary>
public class TouchArea : Graphic
{
    public TouchArea() => TakesTouches = true;

    internal override void Paint(Painter painter, Area area) { }
}
