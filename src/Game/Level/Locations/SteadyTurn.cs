namespace Korvath;

/// <summary>Turns on and on: a windmill's sails, a warning light.</summary>
public class SteadyTurn : Component
{
    /// <summary>Degrees in a second about the object's own axes.</summary>
    public Vector3 speed = new(0, 30, 0);

    protected override void OnUpdate() => Transform.LocalRotation *= Turn.FromAngles(speed * Time.Delta);
}
