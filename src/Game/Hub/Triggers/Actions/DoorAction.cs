namespace Korvath;

/// <summary>Swings a door open, and shut again. It is shut whenever it is shown anew.</summary>
public class DoorAction : AbstractAction
{
    public Transform doorAxis;
    public AxisType axisType = AxisType.Y;
    public float openAngle = 90;
    public float closeAngle;
    public float openTime = 1;
    public float closeTime = 1;

    public enum AxisType
    {
        Y = 1,
        Z = 2,
    }

    private float Angle
    {
        get => axisType == AxisType.Y ? doorAxis.LocalAngles.Y : doorAxis.LocalAngles.Z;
        set => doorAxis.LocalAngles = axisType == AxisType.Y ? doorAxis.LocalAngles with { Y = value } : doorAxis.LocalAngles with { Z = value };
    }

    public override void DoAction() => TurnTo(openAngle, openTime);

    public override void StopAction() => TurnTo(closeAngle, closeTime);

    public override bool CanDoAction() => !Tween.HasAny(doorAxis.GameObject);

    protected override void OnEnabled() => Angle = closeAngle;

    private void TurnTo(float angle, float seconds)
    {
        Tween.CancelAll(doorAxis.GameObject);
        Tween.Value(doorAxis.GameObject, Angle, angle, seconds, value => Angle = value).Ease(EasingType.easeOutSine).InRealTime();
    }
}
