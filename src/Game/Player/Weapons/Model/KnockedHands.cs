namespace Korvath;

/// <summary>Throws the player's hands aside while a blow has stunned him, whatever they hold or do, or his silent gun would seem jammed. They are up again as soon as he can fire.</summary>
public class KnockedHands : Component
{
    /// <summary>How fast they fall and come back, a second.</summary>
    private const float Fall = 24;
    private const float Rise = 16;

    /// <summary>Seconds that they need to come back.</summary>
    private const float Return = 0.18f;

    private static readonly Vector3 Place = new(0.03f, -0.05f, 0);
    private static readonly Vector3 Angles = new(3, 8, -24);

    public SoundReference sound;

    private float _part;
    private bool _isStunned;

    protected override void OnUpdate()
    {
        var left = FP_Controller.Instance.OrNone()?.StunLeft ?? 0;
        if (left > 0 && !_isStunned)
            Sounds.Play(sound, GameObject);
        _isStunned = left > 0;
        if (!_isStunned && _part == 0)
            return;
        var (goal, speed) = left > Return ? (1, Fall) : (0, Rise);
        _part += (goal - _part) * Time.Share(speed);
        Show(_part < 1e-3f && goal == 0 ? 0 : _part);
    }

    protected override void OnDisabled() => Show(0);

    private void Show(float part)
    {
        _part = part;
        Transform.LocalPosition = Place * part;
        Transform.LocalAngles = Angles * part;
    }
}
