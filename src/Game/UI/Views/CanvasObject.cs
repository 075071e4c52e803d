namespace Korvath;

/// <summary>Gives an element a name by which tutorials find it.</summary>
public class CanvasObject : Component
{
    /// <summary>The enabled ones, in the order of enabling.</summary>
    public static readonly List<CanvasObject> all = [];

    public string nameId = "";

    public static GameObject? GetObject(string nameId) => Find(nameId)?.GameObject;

    public static RectTransform? GetRectTransform(string nameId) => Find(nameId)?.Rect;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    private static CanvasObject? Find(string nameId) => all.Find(item => item.nameId == nameId);
}
