/*
 * Makes a visitor's body out of a mover and hangs the camera on it as his eye. Begin has to create
 * him, since it fills the fields that both updates use. OnUpdate turns the eye and eases the
 * body's height, while OnFixedUpdate moves the body by keys, gravity and jumps.
 */
using Engine.Input;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;

namespace Engine.Platform.Launch;

/// <summary>Walks through any scene as a visitor: W A S D, Shift runs, Space jumps, C crouches.</summary>
public sealed class WalkingEye : Component
{
    private const float StandingHeight = 2.1f;
    private const float CrouchingHeight = 1.1f;
    private const float BelowTop = 0.25f;
    private const float Gravity = 20;
    /// <summary>
    /// With a gravity of 20 this lifts him about 1.6 units (8 * 8 / 40), reached after 0.4 seconds.
    /// </summary>
    private const float JumpSpeed = 8;

    private Mover _mover = null!;
    private Transform _eye = null!;
    private float _rise;

    /// <summary>Puts a visitor on the ground below a camera, which from then on is his eye.</summary>
    public static void Begin(Camera eye)
    {
        var place = eye.Transform.Position;
        // Where no ground lies within 50 units below, the feet go one standing height under the
        // camera.
        var foot = Physics.Physics.Ray(place, -Vector3.UnitY, out var ground, 50) ? ground.Point : place - new Vector3(0, StandingHeight, 0);
        var body = new GameObject("visitor") { Tag = "Player", Layer = Layers.Number("Player") ?? 0 }.Copy(foot, Quaternion.Identity);
        var mover = body.AddComponent<Mover>();
        (mover.Height, mover.Radius, mover.Center) = (StandingHeight, 0.4f, new Vector3(0, StandingHeight / 2, 0));
        eye.Transform.SetParent(body.Transform);
        eye.Transform.LocalPosition = new Vector3(0, StandingHeight - BelowTop, 0);
        var visitor = body.AddComponent<WalkingEye>();
        (visitor._mover, visitor._eye) = (mover, eye.Transform);
    }

    protected internal override void OnUpdate()
    {
        MouseLook.Turn(_eye);
        var height = Keys.IsHeld(Key.C) ? CrouchingHeight : StandingHeight;
        _mover.Height += (height - _mover.Height) * Time.Share(15);
        // The centre stays at half the height, so the feet keep their place while he crouches.
        _mover.Center = new Vector3(0, _mover.Height / 2, 0);
        _eye.LocalPosition = new Vector3(0, _mover.Height - BelowTop, 0);
    }

    protected internal override void OnFixedUpdate()
    {
        if (_mover.IsGrounded)
            _rise = Keys.IsHeld(Key.Space) ? JumpSpeed : Math.Min(_rise, -1);
        _rise -= Gravity * Time.Delta;

        var wish = new Vector3(Axes.Value("Horizontal"), 0, Axes.Value("Vertical"));
        // Two keys at once give a length of 1.41, which would make diagonals faster; shorter
        // wishes keep their length.
        if (wish.LengthSquared() > 1)
            wish = Vector3.Normalize(wish);
        // Leaves out the pitch, so looking up or down neither slows him nor lifts him.
        var heading = Turn.FromAngles(0, _eye.LocalAngles.Y, 0);
        var pace = Keys.IsHeld(Key.C) ? 2 : Keys.IsHeld(Key.LeftShift) ? 11 : 6;
        _mover.Move((Vector3.Transform(wish, heading) * pace + new Vector3(0, _rise, 0)) * Time.Delta);
    }
}
