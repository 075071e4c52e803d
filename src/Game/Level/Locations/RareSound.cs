namespace Korvath;

/// <summary>Plays the sound beside it now and then: a dog far away, ice that cracks.</summary>
public class RareSound : Component
{
    [OnSameElement] public SoundEmitter emitter = null!;

    /// <summary>Seconds between two of them, at least and at most.</summary>
    public Vector2 rest = new(15, 40);

    private float _untilNext;

    protected override void OnEnabled() => _untilNext = Sounds.Range(rest.X, rest.Y) / 2;

    protected override void OnUpdate()
    {
        _untilNext -= Time.Delta;
        if (_untilNext > 0)
            return;
        _untilNext = Sounds.Range(rest.X, rest.Y);
        emitter.Play();
    }
}
