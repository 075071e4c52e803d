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
        if (other.IsPlayer())
            GiveHudBack();
    }

    /// <summary>A level that he enters from here puts the hub away before he has left the room.</summary>
    protected override void OnDisabled()
    {
        if (inTrigger)
            GiveHudBack();
    }

    private void GiveHudBack()
    {
        GameGUIManager.Instance.OrNone()?.HideHUDRoguelikeZone();
        inTrigger = false;
    }
}
