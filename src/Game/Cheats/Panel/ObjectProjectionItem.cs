namespace Korvath;

/// <summary>The three borders of one target on the screen.</summary>
public class ObjectProjectionItem : Component
{
    public RectTransform sensitivityInnerBorder;
    public RectTransform sensitivityOuterBorder;
    public RectTransform autoshootBorder;

    public void Draw(AimTargetCanvasItem target, bool withAimAssistant, bool withAutoshoot)
    {
        Place(sensitivityInnerBorder, withAimAssistant ? target.GetInnerBorderSize() : Vector2.Zero);
        Place(sensitivityOuterBorder, withAimAssistant ? target.GetOuterBorderSize() : Vector2.Zero);
        Place(autoshootBorder, withAutoshoot ? target.GetAutoshootBorderSize() : Vector2.Zero);

        void Place(RectTransform border, Vector2 size)
        {
            border.AnchoredPosition = target.anchoredPosition;
            border.Size = size;
        }
    }
}
