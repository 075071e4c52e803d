using Engine.Physics;

namespace Korvath;

/// <summary>The same for the cannon.</summary>
public class CannonDetailsTrigger : Component
{
    private bool _isPlayerHere;

    public static CannonDetailsTrigger? Instance => SceneInstance<CannonDetailsTrigger>.Get();

    /// <summary>Its lesson has sent the window away to speak, and he may want the next part.</summary>
    public void GoOn()
    {
        if (_isPlayerHere)
            GameGUIManager.Instance.OrNone()?.OpenCannonDetailsWindow();
    }

    protected override void OnEntered(Collider other)
    {
        _isPlayerHere |= other.IsPlayer();
        var tutorials = TutorialManager.Instance.OrNone();
        if (!other.IsPlayer() || tutorials?.IsActiveNow<MainTutorial>() == true || tutorials?.IsActiveNow<CarTutorial>() == true)
            return;
        GameGUIManager.Instance.OrNone()?.OpenCannonDetailsWindow();
        tutorials?.NextStage<CannonTutorial>(CannonTutorial.Stage.WayToCannon);
    }

    protected override void OnLeft(Collider other)
    {
        if (!other.IsPlayer())
            return;
        _isPlayerHere = false;
        GameGUIManager.Instance.OrNone()?.CloseCannonDetailsWindow();
    }
}
