namespace Korvath;

/// <summary>Ice on a body that melts away.</summary>
public class DissolveIce : AbstractFX
{
    public override void ShowFadeEffect() { }

    public override void ShowEffect(float speedMultiplier) { }

    public override void HideEffect() { }
}
