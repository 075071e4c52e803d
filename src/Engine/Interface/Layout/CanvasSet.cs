using Engine.Scenes;

namespace Engine.Interface;

/// <summary>The canvases that are drawn now, the lowest first.</summary>
internal sealed class CanvasSet
{
    private static readonly Comparison<Canvas> ByOrder = static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Serial.CompareTo(b.Serial);

    private readonly List<Canvas> _present = [];

    /// <summary>Those of one space, as they stand at this moment. The list is used again by the next call.</summary>
    public List<Canvas> Find(CanvasSpace space)
    {
        _present.Clear();
        var all = GameObject.FindAll<Canvas>();
        for (var i = 0; i < all.Count; i++)
            if (all[i] is Canvas { IsDrawn: true } canvas && canvas.Space == space)
                _present.Add(canvas);
        _present.Sort(ByOrder);
        return _present;
    }
}
