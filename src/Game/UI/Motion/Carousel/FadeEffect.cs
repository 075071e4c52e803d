namespace Korvath;

/// <summary>A card of a carousel fades and moves its parts by how near it is to the centre: 1 in it, 0 away from it.</summary>
public class FadeEffect : Component
{
    public List<FadeItem> fadingElements = [];
    public List<MoveItem> movingElements = [];

    private float _value = 1;

    public float GetValue() => _value;

    /// <summary>Shows in the next frame, or at once if forced.</summary>
    public void SetValue(float value, bool forced)
    {
        _value = value;
        if (forced)
            Apply();
    }

    protected override void OnUpdate() => Apply();

    private void Apply()
    {
        foreach (var element in fadingElements)
        {
            if (!element.cg.Exists())
                continue;
            element.cg.Alpha = element.minAlpha + (element.maxAlpha - element.minAlpha) * _value;
            element.cg.Interactable = _value > 0;
        }
        foreach (var element in movingElements)
            if (element.rt.Exists())
                element.rt.AnchoredPosition = Vector2.Lerp(element.fadePos, element.defaultPos, Math.Clamp(_value, 0, 1));
    }

    public class FadeItem
    {
        public AlphaGroup cg;
        public float minAlpha;
        public float maxAlpha = 1;
    }

    public class MoveItem
    {
        public RectTransform rt;
        public Vector2 defaultPos;
        public Vector2 fadePos;
    }
}
