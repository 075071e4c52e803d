namespace Korvath;

/// <summary>Throws the player's view up with each shot that he fires or suffers; it comes back by itself. What a burst has climbed stays until it ends.</summary>
public class CameraKick : Component
{
    /// <summary>How fast the view follows a shot, and how fast it comes back, a second.</summary>
    public float rise = 55;
    public float recovery = 13;

    /// <summary>Shares of the kick that go to the side and lean the view; each shot changes sides.</summary>
    public float yaw = 0.22f;
    public float roll = 0.45f;

    private const float ClimbShare = 0.2f;
    private const float LongestPause = 0.15f;

    private Vector3 _wanted;
    private float _climbed;
    private double _lastKick;
    private Vector3 _angles;
    private int _side = 1;

    public static CameraKick? Instance => SceneInstance<CameraKick>.Get();

    /// <param name="lean">Further degrees by which the view leans: they don't move what he aims at.</param>
    public void Kick(float degrees, float climb = 0, float lean = 0)
    {
        _climbed += Math.Max(0, climb - _climbed) * ClimbShare;
        _lastKick = Time.Now;
        _side = -_side;
        _wanted += new Vector3(-degrees, _side * degrees * yaw, _side * (degrees * roll + lean));
    }

    /// <summary>After the shots of the frame, so that the picture of a shot shows its kick.</summary>
    protected override void OnLateUpdate()
    {
        if (_wanted == Vector3.Zero && _angles == Vector3.Zero && _climbed == 0)
            return;
        if (Time.Now - _lastKick > LongestPause)
            _climbed = 0;
        var rest = new Vector3(-_climbed, 0, 0);
        _angles += (_wanted - _angles) * Time.Share(rise);
        _wanted = rest + (_wanted - rest) * MathF.Exp(-recovery * Time.Delta);
        if (_wanted.LengthSquared() < 1e-5f && _angles.LengthSquared() < 1e-5f)
            _wanted = _angles = Vector3.Zero;
        Transform.LocalAngles = _angles;
    }
}
