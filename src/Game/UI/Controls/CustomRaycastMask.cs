namespace Korvath;

/// <summary>Spare: lessons keep touches away by <see cref="UIMaskSystem"/>. Takes touches everywhere but inside a rectangle, where they reach what lies behind.</summary>
public class CustomRaycastMask : Component, ITouchFilter
{
    public RectTransform maskRect;

    [RunTime] public bool maskClicked;

    public bool TakesTouch(Vector2 screenPoint)
    {
        maskClicked = maskRect.Contains(screenPoint);
        return !maskClicked;
    }
}
