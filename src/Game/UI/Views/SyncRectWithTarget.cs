namespace Korvath;

/// <summary>Spare: elements keep their places by "at". Keeps its rectangle equal to another one.</summary>
public class SyncRectWithTarget : Component
{
    public RectTransform targetRect;

    protected override void OnLateUpdate()
    {
        if (!targetRect.Exists())
            return;
        var rect = this.Rect;
        rect.AnchoredPosition = targetRect.AnchoredPosition;
        rect.SizeDelta = targetRect.SizeDelta;
        rect.UpperAnchor = targetRect.UpperAnchor;
        rect.LowerAnchor = targetRect.LowerAnchor;
        rect.Pivot = targetRect.Pivot;
        rect.LocalScale = targetRect.LocalScale;
    }
}
