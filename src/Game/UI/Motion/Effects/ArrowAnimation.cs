namespace Korvath;

/// <summary>Spare: arrows move by their clips. Slides to and fro to point at something.</summary>
public class ArrowAnimation : Component
{
    /// <summary>Anchored places from left to right.</summary>
    public float start;

    public float end;
    public float animationTime = 1;
    public EasingType easingType = EasingType.linear;
    public bool forward;

    protected override void OnCreated() => this.Rect.AnchoredPosition = this.Rect.AnchoredPosition with { X = start };

    protected override void OnEnabled() => StartRoutine(Slide());

    protected override void OnDisabled() => StopAllRoutines();

    private IEnumerator<Wait> Slide()
    {
        while (true)
        {
            var target = forward ? start : end;
            forward = !forward;
            AppUtilities.AnimateAnchoredPositionX(this.Rect, this.Rect.AnchoredPosition.X, target, animationTime / 2, 0, easingType, true);
            yield return Wait.RealSeconds(animationTime / 2);
        }
    }
}
