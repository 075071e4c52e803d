namespace Korvath;

/// <summary>A map on the wall where a run rests: a pin for each fight that lies behind the player, and a mark where he is.</summary>
public class WayMap : Component
{
    /// <summary>In the order of the way.</summary>
    public List<GameObject> pins = [];

    public Transform here;

    protected override void OnStarted()
    {
        var passed = Math.Clamp(RoguelikeManager.Mission?.LocationNumber + 1 ?? 0, 0, pins.Count);
        for (var i = 0; i < pins.Count; i++)
            pins[i].SetActive(i < passed);
        if (passed > 0)
            here.LocalPosition = pins[passed - 1].Transform.LocalPosition with { Z = here.LocalPosition.Z }; // before the paper, not in it
    }
}
