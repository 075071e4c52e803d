using Engine.Rendering;

namespace Korvath;

/// <summary>Gives a string of lights another colour every now and then.</summary>
public class NewYearTreeLightsAnimation : Component
{
    private static readonly Vector4 Yellow = new(1, 0.92f, 0.016f, 1);

    public List<Vector4> colors = [];
    [OnSameElement] public Renderer renderer;

    /// <summary>Which of the renderer's materials, and what of it.</summary>
    public int targetMaterialId;
    public string propertyName = "_Color";
    public float delayTimeMin = 0.3f;
    public float delayTimeMax = 1.5f;

    private float _time;
    private int _prevColorId;

    protected override void OnUpdate()
    {
        _time -= Time.Delta;
        if (_time >= 0)
            return;
        _time = Chance.Range(delayTimeMin, delayTimeMax);
        if (targetMaterialId < renderer.SharedMaterials.Count)
            renderer.Materials[targetMaterialId].SetColour(propertyName, NextColour());
    }

    /// <summary>Never the one that is there.</summary>
    private Vector4 NextColour()
    {
        if (colors.Count < 2)
            return colors.Count == 1 ? colors[0] : Yellow;
        _prevColorId = (_prevColorId + Chance.Range(1, colors.Count)) % colors.Count;
        return colors[_prevColorId];
    }
}
