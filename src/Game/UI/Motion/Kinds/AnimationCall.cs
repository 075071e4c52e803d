namespace Korvath;

/// <summary>A moment of a sequence at which something else happens: whoever listens to its start.</summary>
public class AnimationCall : UIAnimation
{
    public override void Animate(Component mb)
    {
        base.Animate(mb);
        SendAnimationStarted();
        SendAnimationEnded();
    }

    protected override void WriteStart() { }
}
