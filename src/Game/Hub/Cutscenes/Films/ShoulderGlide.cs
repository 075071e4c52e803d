namespace Korvath;

/// <summary>Begins a film over the player's shoulder and glides on to where its clip has the camera.</summary>
public class ShoulderGlide : Component
{
    private static readonly Vector3 Shoulder = new(0.5f, 0.75f, -0.8f);

    /// <summary>The camera.</summary>
    public Transform from;
    public float seconds = 1.5f;

    private Vector3 _start;
    private float _time;

    protected override void OnStarted() =>
        _start = FP_Controller.Instance.OrNone()?.Transform.Point(Shoulder) ?? Transform.Point(new Vector3(0.5f, 1.8f, -2.4f));

    /// <summary>After the clip, and before the camera looks.</summary>
    protected override void OnLateUpdate()
    {
        _time += Time.Delta;
        if (_time < seconds)
            from.Position = Vector3.Lerp(_start, from.Position, Easing.Apply(EasingType.easeInOutSine, _time / seconds));
    }
}
