namespace Korvath;

/// <summary>Lets a figure play the clips of fights in a film, where steps and blows do nothing.</summary>
public class CutsceneAnimatorEventReceiver : Component
{
    public void FootL() { }

    public void FootR() { }

    public void Swing() { }

    public void Hit() { }

    public void Get() { }

    public void End() { }

    public void Land() { }

    public void DamageEnd() { }
}
