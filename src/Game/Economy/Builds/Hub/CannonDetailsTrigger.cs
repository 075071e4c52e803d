namespace Korvath;

/// <summary>Whoever walks up to the cannon sees what it still lacks.</summary>
public class CannonDetailsTrigger : PlayerVolume
{
    public static CannonDetailsTrigger? Instance => SceneInstance<CannonDetailsTrigger>.Get();

    /// <summary>The tutorial had closed the window to speak, and the player may want the next part.</summary>
    public void GoOn()
    {
        if (inTrigger)
            GameGUIManager.Instance.OrNone()?.OpenCannonDetailsWindow();
    }

    protected override void OnPlayerEntered()
    {
        var tutorials = TutorialManager.Instance.OrNone();
        if (tutorials?.IsActiveNow<MainTutorial>() == true || tutorials?.IsActiveNow<CarTutorial>() == true)
            return;
        GameGUIManager.Instance.OrNone()?.OpenCannonDetailsWindow();
        tutorials?.NextStage<CannonTutorial>(CannonTutorial.Stage.WayToCannon);
    }

    protected override void OnPlayerLeft() => GameGUIManager.Instance.OrNone()?.CloseCannonDetailsWindow();
}
