using Engine.Physics;

namespace Korvath;

/// <summary>The room of runs: in it the HUD tells tickets and coins instead of what a fight needs.</summary>
public class RoguelikeZone : Component
{
    public static RoguelikeZone? Instance => SceneInstance<RoguelikeZone>.Get();

    /// <summary>The player stands in it.</summary>
    public bool inTrigger { get; private set; }

    protected override void OnEntered(Collider other)
    {
        if (!other.IsPlayer())
            return;
        GameGUIManager.Instance.OrNone()?.ShowHUDRoguelikeZone();
        _ = UIManager.Prepare("RoguelikeModeWindow");
        inTrigger = true;
    }

    protected override void OnLeft(Collider other)
    {
        if (!other.IsPlayer())
            return;
        GameGUIManager.Instance.OrNone()?.HideHUDRoguelikeZone();
        inTrigger = false;
    }

    protected override void OnDisabled() => inTrigger = false;
}
