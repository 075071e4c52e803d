namespace Korvath;

/// <summary>Hears what the clips of units call, where no unit does.</summary>
public class UnitDemoAnimationEventReceiver : Component
{
    public void FootL() { }

    public void FootR() { }

    public void Hit() { }

    public void Get() { }

    public void End() { }

    public void Land() { }

    public void DamageEnd() { }
}
