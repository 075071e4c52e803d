namespace Korvath;

/// <summary>Turns the player's body and head, and lets the view bob with his steps.</summary>
public partial class FP_CameraLook : Component
{
    /// <summary>Where the eye is, from the feet of the body to its top.</summary>
    private const float EyeShare = 0.8f;
    private const float HeadSpeed = 27;
    private const float LookDivisor = 10;
    private const float GuidedSpeed = 5;
    private const float MostSpring = 0.3f;
    private const float StillSpeed = 0.1f;
    private const float StepInterval = 0.5f;

    /// <summary>How fast the height of his steps follows his pace: who stops would sink by it at once.</summary>
    private const float PaceEasing = 8;

    /// <summary>Metres in a fixed step: nobody walks further, so he was moved, and his eyes would fly off with the speed.</summary>
    private const float LongestStep = 2;

    /// <summary>A landing presses the hands down by as many steps.</summary>
    private const float LandingSway = 3;

    /// <summary>Pitches; his eye for every test of sight.</summary>
    public Transform PlayerHead;
    public HeadBob headBob = new();
    public float LookSensitivity = 2;
    public float ShootSensitivity = 1;
    public float minimumY = -60;
    public float maximumY = 60;
    /// <summary>How fast the view follows the input: from 60 on it is there in the same frame.</summary>
    public float Smooth = 25;
    public float springElastic = 1.1f;
    public float springDampen = 0.8f;
    public float springVelocityThreshold = 0.05f;
    public float springPositionThreshold = 0.05f;

    private FP_Controller _controller;
    private FP_FootSteps? _footSteps;
    private Engine.Physics.Mover _mover;
    private Vector3 _restPosition;
    private Vector2 lookAt;
    private float rotationY;
    private Gait _gait;
    private Gait _lastGait;
    private float springVelocity;
    private Vector3 prevPosition;
    private Vector3 prevVelocity;
    private float nextStepTime = StepInterval;
    private float _animSpeedFactor = 1;
    private bool prevGrounded = true;
    private bool _canMoveCamera = true;

    public static FP_CameraLook? Instance => SceneInstance<FP_CameraLook>.Get();

    /// <summary>He moves in fixed steps; pictures show him between the last two.</summary>
    private Gait ShownGait => Gait.Between(_lastGait, _gait, Time.StepFraction);

    private static bool IsAlive => PlayerHealthController.Instance is { isDead: false };

    /// <summary>How fast hands that run should move.</summary>
    public float GetAnimSpeedFactor() => _animSpeedFactor;

    /// <summary>How far hands sway to the side and down: −1 to 1 with his steps, more when he lands; nothing while he stands.</summary>
    public Vector2 GetStepSway()
    {
        var gait = ShownGait;
        var (sin, cos) = MathF.SinCos(2 * MathF.PI * gait.Cycle);
        return new Vector2(cos, -sin * sin) * gait.Fade + new Vector2(0, LandingSway * gait.Spring / MostSpring);
    }

    public void SetCanMoveCamera(bool can) => _canMoveCamera = can;

    /// <summary>Looks straight ahead.</summary>
    public void ResetLook()
    {
        rotationY = 0;
        PlayerHead.LocalAngles = new Vector3(0, PlayerHead.LocalAngles.Y, 0);
    }

    /// <summary>Some of the way to a place, in each frame in which something else guides his eyes.</summary>
    public void TurnTowards(Vector3 place) => TurnTowards(place, Time.Share(GuidedSpeed));

    /// <summary>All of the way at once, while he sees something else.</summary>
    public void Face(Vector3 place) => TurnTowards(place, 1);

    protected override void OnCreated() => headBob.MainCamera.GameObject.Tag = "MainCamera";

    protected override void OnStarted()
    {
        _controller = GetComponent<FP_Controller>()!;
        _footSteps = GetComponent<FP_FootSteps>();
        _mover = GetComponent<Engine.Physics.Mover>()!;
        _restPosition = headBob.MainCamera.LocalPosition;
        prevPosition = Transform.Position;
    }

    protected override void OnUpdate()
    {
        Bob(ShownGait);
        if (!_canMoveCamera || !IsAlive || PlayerInputController.Instance is not { } input)
            return;
        var eye = _mover.Center.Y + _mover.Height * (EyeShare - 0.5f);
        PlayerHead.LocalPosition += new Vector3(0, (eye - PlayerHead.LocalPosition.Y) * Time.Share(HeadSpeed), 0);
        TurnView(input);
    }

    protected override void OnFixedUpdate()
    {
        _animSpeedFactor = 1;
        _lastGait = _gait;
        if (!IsAlive)
        {
            MoveSpring(0); // who dies as he lands would lie deeper than the ground
            prevPosition = Transform.Position;
            return;
        }
        var way = Transform.Position - prevPosition;
        var velocity = way.Length() > LongestStep ? default : way / Time.Delta;
        MoveSpring((velocity - prevVelocity).Y);
        prevPosition = Transform.Position;
        prevVelocity = velocity;

        var flatVelocity = PlayerInputController.Instance is { isMoveInputNow: true } ? (velocity with { Y = 0 }).Length() : 0;
        var stride = flatVelocity / (1 + flatVelocity * headBob.strideSpeedLengthen) * (Time.Delta / headBob.BobFrequency);
        _gait.Cycle += stride;
        _gait.Fade += ((velocity.Length() < StillSpeed ? 0 : 1) - _gait.Fade) * Time.Delta;
        _gait.Speed += (flatVelocity - _gait.Speed) * Time.Share(PaceEasing);
        Step();
        _animSpeedFactor = stride * 1000 / 29.56f;
        if (_animSpeedFactor < 0.1f)
            _animSpeedFactor = 1;
    }

    private void TurnView(PlayerInputController input)
    {
        var wanted = new Vector2(input.LookInput().X + input.ShotInput().X, input.LookInput().Y + input.ShotInput().Y);
        var sensitivity = input.Shoot() ? ShootSensitivity : LookSensitivity;
        lookAt += (wanted - lookAt) * Time.Share(Smooth);
        Transform.Rotate(new Vector3(0, lookAt.X * sensitivity / LookDivisor, 0));
        Pitch(rotationY + lookAt.Y * sensitivity / LookDivisor);
    }

    private void TurnTowards(Vector3 place, float share)
    {
        var wanted = Turn.ToAngles(Turn.Towards(place - PlayerHead.Position));
        Transform.Rotate(new Vector3(0, Turn.Difference(Transform.Angles.Y, wanted.Y) * share, 0));
        Pitch(rotationY + Turn.Difference(rotationY, -wanted.X) * share);
    }

    private void Pitch(float degrees)
    {
        rotationY = Math.Clamp(degrees, minimumY, maximumY);
        PlayerHead.LocalAngles = new Vector3(-rotationY, PlayerHead.LocalAngles.Y, 0);
    }

    /// <summary>Landing presses the view down, and it springs back.</summary>
    private void MoveSpring(float velocityChange)
    {
        springVelocity = (springVelocity - velocityChange - _gait.Spring * springElastic) * springDampen;
        _gait.Spring = Math.Clamp(_gait.Spring + springVelocity * Time.Delta, -MostSpring, MostSpring);
        if (Math.Abs(springVelocity) < springVelocityThreshold && Math.Abs(_gait.Spring) < springPositionThreshold)
            springVelocity = _gait.Spring = 0;
    }

    private void Bob(in Gait gait)
    {
        var (sin, cos) = MathF.SinCos(2 * MathF.PI * gait.Cycle);
        var height = gait.Spring * headBob.jumpLandMove
            + (1 + gait.Speed * headBob.heightSpeedMultiplier) * 0.25f * sin * sin * headBob.BobHeight * gait.Fade;
        headBob.MainCamera.LocalPosition = _restPosition + new Vector3(-headBob.BobSideMovement * cos, height, 0);
        headBob.MainCamera.LocalAngles = new Vector3(-gait.Spring * headBob.jumpLandTilt, 0, gait.Fade * cos * headBob.BobSwayAngle);
    }

    private void Step()
    {
        if (!_controller.IsGrounded())
        {
            prevGrounded = false;
            return;
        }
        if (_gait.Cycle > nextStepTime)
        {
            nextStepTime += StepInterval;
            if (prevGrounded)
                _footSteps.OrNone()?.PlayFootstepSounds();
        }
        prevGrounded = true;
    }
}
