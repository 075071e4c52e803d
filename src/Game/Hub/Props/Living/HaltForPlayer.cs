namespace Korvath;

/// <summary>What drives its round by a clip halts for a player who is close to it: it would push him out of his place, and out of what he does there.</summary>
public class HaltForPlayer : Component
{
    [OnSameElement] public ClipPlayer round;
    public Transform driver;

    /// <summary>Metres between the two middles.</summary>
    public float distance = 1.3f;

    protected override void OnUpdate()
    {
        if (FP_Controller.Instance.OrNone() is { } player)
            round.Speed = Vector3.Distance(player.Transform.Position, driver.Position with { Y = player.Transform.Position.Y }) < distance ? 0 : 1;
    }
}
