namespace Korvath;

/// <summary>Keeps a collider of the layout editor as large as an element, with a border around it.</summary>
public class ColliderSizeSyncronizer : Component
{
    [OnSameElement] public RectTransform rectTransform;
    [OnSameElement] public LayoutCollider boxCollider;
    public float border = 20;

    protected override void OnUpdate() => boxCollider.size = rectTransform.Size + new Vector2(border);
}
