namespace Korvath;

/// <summary>Bars the open way home to who backs into it: he arrives right before the gate, and a shooter's first step is a step back.
/// After the last shot it opens behind him, too.
/// Who turns round walks out. +z leads out.</summary>
public class BackstopItem : Component
{
    public GameObject wall;

    protected override void OnUpdate()
    {
        var isBarred = FP_Controller.Instance.OrNone() is { } player && Vector3.Dot(player.Transform.Forward, Transform.Forward) < 0;
        if (wall.IsActive != isBarred)
            wall.SetActive(isBarred);
    }
}
