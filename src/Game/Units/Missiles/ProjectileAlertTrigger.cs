using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>The volume around a missile in which the player is warned of it.</summary>
public class ProjectileAlertTrigger : Component
{
    public string detectObjectTag = "Player";

    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag == detectObjectTag)
            DoAction(true);
    }

    protected override void OnLeft(Collider other)
    {
        if (other.GameObject.Tag == detectObjectTag)
            DoAction(false);
    }

    protected override void OnDisabled() => DoAction(false);

    private void DoAction(bool triggered)
    {
        if (triggered)
            ProjectileAlertView.Instance.OrNone()?.AddTriggerObject(GameObject, showRocketIcon: true);
        else
            ProjectileAlertView.Instance.OrNone()?.RemoveTriggerObject(GameObject);
    }
}
