namespace Korvath;

/// <summary>The way through a ring, along its +z. It asks before it lets the player through.</summary>
public abstract class RingTrigger : PlayerVolume
{
    private readonly SecondStep _secondStep = new();

    /// <summary>It has a question now, and doesn't simply lead on.</summary>
    public abstract bool HasQuestion { get; }

    public abstract void Ask();

    protected override void OnPlayerEntered() => Ask();

    protected override void OnUpdate()
    {
        if (_secondStep.IsTaken(Transform, inTrigger))
            Ask();
    }
}
