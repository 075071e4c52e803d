namespace Korvath;

/// <summary>The room of runs: in it the HUD tells tickets and coins instead of what a fight needs.</summary>
public class RoguelikeZone : PlayerVolume
{
    public static RoguelikeZone? Instance => SceneInstance<RoguelikeZone>.Get();

    protected override void OnPlayerEntered()
    {
        GameGUIManager.Instance.OrNone()?.ShowHUDRoguelikeZone();
        _ = UIManager.Prepare("RoguelikeModeWindow");
    }

    protected override void OnPlayerLeft() => GameGUIManager.Instance.OrNone()?.HideHUDRoguelikeZone();

    /// <summary>A level that he enters from here puts the hub away before he has left the room.</summary>
    protected override void OnDisabled()
    {
        if (inTrigger)
            OnPlayerLeft();
        base.OnDisabled();
    }
}
