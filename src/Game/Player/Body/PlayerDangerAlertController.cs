namespace Korvath;

/// <summary>Warns the player when a crowd closes in on him.</summary>
public class PlayerDangerAlertController : Component
{
    private const int Crowd = 5;
    private const float UpdateTime = 0.5f;

    public float dangerAlertDistance = 3;

    private Pace _look;

    protected override void OnUpdate()
    {
        if (!_look.IsDue(UpdateTime) || ProjectileAlertView.Instance.OrNone() is not { } view)
            return;
        if (CountNear() > Crowd)
            view.AddTriggerObject(GameObject, showRocketIcon: false);
        else
            view.RemoveTriggerObject(GameObject);
    }

    private int CountNear()
    {
        var near = 0;
        foreach (var unit in Unit.all)
            if (unit.unitState.active && unit.Alive && unit.skinController?.skin.OrNone() is { } skin && Vector3.Distance(skin.CenterTransform.Position, Transform.Position) < dangerAlertDistance)
                near++;
        return near;
    }
}
