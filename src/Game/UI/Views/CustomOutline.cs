using Engine.Rendering;

namespace Korvath;

/// <summary>Spare: borders are drawn by the interface itself. Draws a border around the picture beside it, which fades with the groups around it.</summary>
public class CustomOutline : Component
{
    public Vector4 color = Vector4.One;
    public int width = 1;
    public float alphaThreshold = 1;

    [OnSameElement] public Graphic graphic;

    private readonly List<AlphaGroup> cgList = [];
    private readonly Material _outline = new(Shader.Find("outline")!);

    protected override void OnEnabled()
    {
        graphic.Material = _outline;
        cgList.Clear();
        for (var at = Transform; at.Exists(); at = at.Parent)
            if (at.GetComponent<AlphaGroup>() is { } group)
                cgList.Add(group);
        Draw(true);
    }

    protected override void OnUpdate() => Draw(true);

    protected override void OnDisabled() => Draw(false);

    private void Draw(bool isOn)
    {
        var alpha = 1f;
        foreach (var group in cgList)
            if (group.Exists())
                alpha *= group.Alpha;
        _outline.SetInteger("_Draw", isOn ? 1 : 0);
        _outline.SetColour("_OutlineColor", color with { W = color.W * alpha });
        _outline.SetInteger("_OutlineSize", width);
        _outline.SetNumber("_AlphaThreshold", alpha * alphaThreshold);
    }
}
