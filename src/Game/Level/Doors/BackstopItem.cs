namespace Korvath;

/// <summary>Bars the open way home to who backs into it while a wave is due: he arrives right before the gate, and a shooter's first step is a step back.
/// Who turns round walks out. +z leads out.</summary>
public class BackstopItem : Component
{
    public GameObject wall;

    private static bool IsWaveDue => GameplayManager.Instance.OrNone()?.mission.OrNone()?.IsWaveDue == true;

    protected override void OnUpdate()
    {
        var isBarred = IsWaveDue && FP_Controller.Instance.OrNone() is { } player && Vector3.Dot(player.Transform.Forward, Transform.Forward) < 0;
        if (wall.IsActive != isBarred)
            wall.SetActive(isBarred);
    }
}
