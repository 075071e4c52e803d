namespace Korvath;

/// <summary>The same for the cannon.</summary>
public class CannonDetailsTrigger : PlayerVolume
{
    public static CannonDetailsTrigger? Instance => SceneInstance<CannonDetailsTrigger>.Get();

    /// <summary>Its lesson has sent the window away to speak, and he may want the next part.</summary>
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
