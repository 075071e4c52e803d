using Engine.Physics;

namespace Korvath;

/// <summary>Moves the player: walking, running, jumping, crouching.</summary>
public partial class FP_Controller : Component
{
    private const float CrouchEasing = 15;
    /// <summary>Metres from the last contact after which coming down is a landing.</summary>
    private const float LandingDistance = 2;
    private const int antiBunnyHopFactor = 10;
    private const float antiBumpFactor = 0.75f;
    private const float LeastPace = 1;
    private const float LeastAttention = 0.7f;

    /// <summary>What points up less than this carries nobody.</summary>
    private const float LeastLift = 0.05f;

    public bool canControl = true;
    public float gravity = 20;
    public float walkSpeed = 6;
    public float runSpeed = 11;
    public float jumpForce = 8;
    public float crouchSpeed = 2;
    public float crouchHeight = 1;
    public bool airControl = true;
    public bool canCrouch = true;
    public bool canJump = true;
    public bool canRun = true;
    /// <summary>What the weapon in hand makes of the running speed.</summary>
    public float runSpeedFactor = 1;
    /// <summary>Slows everything until the stun timer runs out.</summary>
    public float speedModifikator = 1;
    /// <summary>How strongly the next stun shakes the view.</summary>
    public float powerShake = 1;

    /// <summary>Sideways and forward input of every frame in which the player controls himself.</summary>
    [RunTime] public BindableEvent<float, float> OnInput = new();

    private Mover _mover;
    private FP_CameraLook? _look;
    private FP_FootSteps? _footSteps;
    private Vector3 moveDirection;
    private Vector3 _moveDirectionLerp;
    private Vector3 contactPoint;
    private bool _isOnCrowd;
    private float inputX;
    private float inputZ;
    private bool crouch;
    private bool jump;
    private bool run;
    private bool isCrouching;
    private bool grounded;
    private bool playerControl;
    private bool _isJumping;
    private bool _hasLeftGround;
    private int jumpTimer = antiBunnyHopFactor;
    private float minCrouchHeight;
    private float defaultHeight;
    private float speed;

    /// <summary>It comes too early just before he lands, and right after.</summary>
    private EarlyPress _jumpPress;
    private int _jumpedIn = -1;
    private string surfaceTag = "Untagged";
    private float _frictionQ = 1;
    private float stanTimer;
    private bool isVisualModOn;

    public static FP_Controller? Instance => SceneInstance<FP_Controller>.Get();

    public string SurfaceTag => surfaceTag;

    /// <summary>His pace if nothing were in his way.</summary>
    public Vector3 WantedVelocity => _moveDirectionLerp;

    /// <summary>He goes that way and looks ahead, or at what he sees there. Whoever passes by or steps back from a place doesn't mean it.</summary>
    public bool IsHeading(Vector3 way, Vector3? sight = null) => Vector3.Dot(WantedVelocity, way) > LeastPace && IsLooking(sight ?? way);

    public bool IsLooking(Vector3 sight) => Vector3.Dot(Transform.Forward, sight) > LeastAttention;

    public bool IsGrounded() => grounded;

    /// <summary>Whether he wants to crouch; in the air he doesn't yet.</summary>
    public bool IsCrouching() => crouch;

    public bool IsRunning() => run;

    public bool CanJump() => canJump && jumpTimer >= antiBunnyHopFactor;

    /// <summary>In the frame in which he leaves the ground.</summary>
    public bool IsTakingOff => _jumpedIn == Time.Frame;

    public bool IsMovement() => inputX != 0 || inputZ != 0;

    /// <summary>Stunned: whoever is only slowed can still do all else.</summary>
    public bool IsStanTimerMoreThanZero() => StunLeft > 0;

    /// <summary>Seconds until he can walk and fire again. In the air they don't pass.</summary>
    public float StunLeft => speedModifikator == 1 ? stanTimer : 0;

    public Transform GetTransform() => Transform;

    /// <summary>Levels keep room above every place where he can walk, but who crouches as he jumps comes to others.</summary>
    public bool CanStand() => _mover.Height >= defaultHeight || _mover.HasRoomAbove(defaultHeight - _mover.Height);

    public bool CanSlide() => (_mover.Velocity with { Y = 0 }).Length() < walkSpeed / 2;

    /// <summary>Switches movement and view together. On the way between levels and in a film he stands still, whatever closes meanwhile.</summary>
    public void MovementPlayerSwitch(bool on)
    {
        on &= !LocationLoadManager.IsLoading && !AbstractCutsceneController.isCutsceneNow;
        canControl = on;
        _look.OrNone()?.SetCanMoveCamera(on);
    }

    /// <summary>A stun: he stands still and the view shakes. A running one is not made longer.</summary>
    public void SetStanPlayer(float seconds)
    {
        if (isVisualModOn)
            return;
        stanTimer = seconds;
        isVisualModOn = true;
        CameraShake.Shake(seconds, powerShake);
    }

    /// <summary>Multiplies his speed for a while.</summary>
    public void SetStanPlayer(float seconds, float speedFactor)
    {
        if (seconds <= 0)
            return;
        stanTimer = seconds;
        speedModifikator = speedFactor;
    }

    public void SetSeedModifikator(float value) => speedModifikator = value;

    public void SetPowerShake(float value) => powerShake = value;

    /// <summary>Below 1 he slides as on ice.</summary>
    public void SetFriction(float q)
    {
        ResetMove();
        _frictionQ = q;
    }

    public void ResetFriction() => SetFriction(1);

    public void ResetMove() => moveDirection = _moveDirectionLerp = Vector3.Zero;

    public void ClearInput()
    {
        PlayerInputController.Instance.OrNone()?.JoystickClear();
        inputX = inputZ = 0;
        jump = run = false;
        _jumpPress.Forget();
    }

    protected override void OnCreated()
    {
        _mover = GetComponent<Mover>()!;
        _look = GetComponent<FP_CameraLook>();
        _footSteps = GetComponent<FP_FootSteps>();
        defaultHeight = _mover.Height;
        minCrouchHeight = Math.Max(crouchHeight, _mover.Radius * 2);
        contactPoint = Transform.Position;
    }

    protected override void OnUpdate()
    {
        if (!canControl || PlayerInputController.Instance.OrNone() is not { } input)
        {
            ClearInput();
            return;
        }
        ReadMoves(input);
        HearJump(input);
        OnInput.Raise(inputX, inputZ);
        if (run)
            input.ZoomSwitch(false);
        _isJumping = !grounded;
        if (Vector3.Distance(Transform.Position, contactPoint) > LandingDistance)
            _hasLeftGround = true;
        if (grounded)
            EaseHeight();
    }

    /// <summary>Whoever comes back to life doesn't go on walking, and what stunned or slowed him is over.</summary>
    protected override void OnDisabled()
    {
        ClearInput();
        ResetMove();
        (stanTimer, speedModifikator, isVisualModOn) = (0, 1, false);
    }

    protected override void OnFixedUpdate()
    {
        if (!canControl || PlayerInputController.Instance.OrNone() is not { } input)
        {
            ClearInput();
            return;
        }
        if (HearJump(input)) // or the step would hear of it a picture later
            ReadMoves(input); // he takes the pace along with which he leaves the ground
        var factor = 1 / Math.Max(1, new Vector2(inputX, inputZ).Length()); // two keys lead further than a stick at its rim
        if (grounded)
            Walk(factor);
        else if (airControl && playerControl)
        {
            moveDirection = Transform.Direction(new Vector3(inputX * speed * factor, moveDirection.Y, inputZ * speed * factor));
            _moveDirectionLerp = moveDirection;
        }
        moveDirection.Y -= gravity * Time.Delta;
        _moveDirectionLerp.Y = moveDirection.Y;
        _isOnCrowd = false;
        grounded = (_mover.Move(_moveDirectionLerp * Time.Delta) & MoverSides.Below) != 0;
        if (!grounded && _isOnCrowd && moveDirection.Y < 0)
            moveDirection.Y = Math.Clamp(_mover.Velocity.Y, moveDirection.Y, 0); // a crowd that holds him breaks his fall; a slanting wall doesn't, or he would hang there
    }

    protected override void OnMoverHit(MoverHit hit)
    {
        _isOnCrowd |= hit.Normal.Y > LeastLift && hit.Collider.GameObject.Layer == GameLayers.Enemy;
        if (!grounded && _hasLeftGround)
            _footSteps.OrNone()?.PlayLandSound();
        _hasLeftGround = false;
        contactPoint = hit.Point;
        surfaceTag = hit.Collider.GameObject.Tag;
    }

    private void ReadMoves(PlayerInputController input)
    {
        inputX = input.MoveInput().X;
        inputZ = input.MoveInput().Z;
        crouch = input.Crouch();
        isCrouching = canCrouch && (crouch || !CanStand());
        run = input.Running.IsOn(isInAir: _isJumping);
    }

    /// <summary>True once for each press.</summary>
    private bool HearJump(PlayerInputController input)
    {
        var isHeld = input.Jump();
        var isPressed = _jumpPress.Follow(isHeld);
        jump = _jumpPress.IsDue() ? CanJump() : isHeld;
        return isPressed;
    }

    private void EaseHeight()
    {
        var share = Time.Share(CrouchEasing);
        var (height, centre) = isCrouching ? (minCrouchHeight, -(defaultHeight - minCrouchHeight) / 2) : (defaultHeight, 0);
        if (_mover.Height == height && _mover.Center.Y == centre)
            return;
        _mover.Center = _mover.Center with { Y = Ease(_mover.Center.Y, centre, share) };
        _mover.Height = Ease(_mover.Height, height, share);
    }

    private static float Ease(float from, float to, float share) => Math.Abs(to - from) < 1e-4f ? to : from + (to - from) * share;

    private void Walk(float factor)
    {
        speed = NextSpeed();
        moveDirection = Transform.Direction(new Vector3(inputX * factor, -antiBumpFactor, inputZ * factor)) * speed;
        _moveDirectionLerp = Vector3.Lerp(_moveDirectionLerp, moveDirection, Math.Clamp(_frictionQ, 0, 1)) with { Y = moveDirection.Y };
        playerControl = true;
        if (!jump)
            jumpTimer++;
        else if (CanJump())
        {
            moveDirection.Y = _moveDirectionLerp.Y = jumpForce;
            jumpTimer = 0;
            _jumpPress.Forget();
            _jumpedIn = Time.Frame;
            _footSteps.OrNone()?.PlayJumpSound();
        }
    }

    private float NextSpeed()
    {
        if (IsStanTimerMoreThanZero())
        {
            stanTimer -= Time.Delta;
            return 0;
        }
        isVisualModOn = false;
        var next = isCrouching ? crouchSpeed : run && canRun ? Math.Max(walkSpeed, runSpeed * runSpeedFactor) : walkSpeed;
        if (GameplayManager.Abilities.Contains<SprinterBonus>())
            next += next / 100 * GameplayManager.Abilities.GetParameter<SprinterBonus>();
        next *= speedModifikator;
        if (stanTimer > 0 && (stanTimer -= Time.Delta) <= 0)
            speedModifikator = 1;
        return next;
    }
}
