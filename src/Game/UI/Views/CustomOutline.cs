using Engine.Rendering;

namespace Korvath;

/// <summary>Draws a border around the picture beside it, whose material is "outline". It fades with the groups around it.</summary>
public class CustomOutline : Component
{
    public Vector4 color = Vector4.One;
    public int width = 1;
    public float alphaThreshold = 1;

    [OnSameElement] public Graphic graphic;

    private readonly List<AlphaGroup> cgList = [];
    private Material? _own;

    protected override void OnEnabled()
    {
        if (_own is null && graphic.Material is { } shared)
            graphic.Material = _own = new Material(shared);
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
        if (_own is null)
            return;
        var alpha = 1f;
        foreach (var group in cgList)
            if (group.Exists())
                alpha *= group.Alpha;
        _own.SetInteger("_Draw", isOn ? 1 : 0);
        _own.SetColour("_OutlineColor", color with { W = color.W * alpha });
        _own.SetInteger("_OutlineSize", width);
        _own.SetNumber("_AlphaThreshold", alpha * alphaThreshold);
    }
}
