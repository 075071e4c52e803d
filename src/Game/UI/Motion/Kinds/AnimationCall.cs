namespace Korvath;

/// <summary>A moment of a sequence at which something else happens: whoever listens to its start.</summary>
public class AnimationCall : UIAnimation
{
    protected override bool TellsStart => true;

    public override void Animate(Component mb)
    {
        base.Animate(mb);
        SendAnimationEnded();
    }

    protected override void WriteStart() { }
}
