using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Scenes;
using Korvath;

namespace Tests.Player;

public sealed class AimTests : IDisposable
{
    private static readonly WeaponItemData Weapon = new()
    {
        hasAimAssistant = true,
        hasAutoshoot = true,
        innerBorder = new() { size = 0.5f, sensitivityMult = 0.4f },
        outerBorder = new() { size = 1, sensitivityMult = 0.8f },
    };

    private readonly PlayerYard _yard = new();

    public AimTests() => PlayerLocalDataController.Instance!.aimAssistance.Value = PlayerLocalDataController.Instance.autoshoot.Value = true;

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(30, 0, 0.48f)] // the example: between the borders, nearer to the inner one
    [InlineData(0, -60, 0.48f)]
    [InlineData(20, 0, 0.4f)]
    [InlineData(50, 0, 1)] // on the outer border is outside
    public void The_view_slows_towards_the_middle_of_a_target(float x, float y, float factor)
    {
        var aim = Target(new Vector3(0, 1.5f, 10)).canvasItem;
        aim.SetWeaponValues(Weapon);
        aim.SetBasicValues(new AimBounds(new Vector2(x - 50, y - 100), new Vector2(x + 50, y + 100)));
        Assert.Equal(factor, aim.GetDynamicSensitivity(), 0.001f);
    }

    [Theory]
    [InlineData(0, 10, true)]
    [InlineData(0, 1, true, 0.9f)] // so close that his middle is below the picture
    [InlineData(0, 40, false)] // too far for the weapon
    [InlineData(6, 10, false)] // beside the crosshair
    [InlineData(0, -10, false)] // behind him
    public void The_weapon_fires_when_the_crosshair_has_rested_on_a_target_in_reach(float x, float z, bool fires, float y = 1.85f)
    {
        var target = Target(new Vector3(x, y, z));
        _yard.Run(0.3f);
        target.canvasItem.SetWeaponValues(Weapon);
        target.canvasItem.SetBasicValues(default); // the crosshair is not on it yet
        var isFiring = target.canvasItem.GetAutoshoot(0, out _, out _);
        for (var time = 0.0; time < 0.7; time += 0.1)
        {
            target.UpdateProjectionItem(Engine.Rendering.Camera.Main);
            isFiring = target.canvasItem.GetAutoshoot(time, out _, out _);
            Assert.False(isFiring && time < 0.5);
        }
        Assert.Equal(fires, isFiring);
    }

    /// <summary>He pressed the stick to run past somebody, and walked on from where his gun had fired.</summary>
    [Fact]
    public void A_gun_that_fires_by_itself_only_interrupts_the_run_of_who_holds_a_gamepad()
    {
        _yard.Device.Lean(PadAxis.LeftStickY, 1);
        _yard.Device.Press(Key.PadLeftStick);
        _yard.Run(0.1f);
        _yard.Device.Release(Key.PadLeftStick);
        _yard.Run(0.2f);
        Assert.True(_yard.Body.IsRunning());
        var target = Target(_yard.Place + new Vector3(0, 0.75f, 16));
        _yard.Host.RunUntil(() => PlayerInputController.Instance!.Shoot(), atMost: 2);
        _yard.Run(0.1f);
        Assert.False(_yard.Body.IsRunning());
        target.GameObject.SetActive(false);
        _yard.Run(0.3f);
        Assert.True(_yard.Body.IsRunning());
    }

    /// <summary>Players took a gun that kept still for broken. A rocket is the player's own decision: there he is told the trigger.</summary>
    [Theory]
    [InlineData("Carbine", 12, "fires")]
    [InlineData("Pump_Shotgun", 8, "fires")]
    [InlineData("Pump_Shotgun", 16, "")] // most of it would pass him
    [InlineData("Rotary_Machine_Gun", 12, "fires")]
    [InlineData("Flame_Thrower", 6, "fires")]
    [InlineData("Flame_Thrower", 12, "")]
    [InlineData("Rocket_Launcher", 12, "tells the trigger")]
    [InlineData("Knife", 1.5f, "tells the trigger")]
    [InlineData("Knife", 4, "")]
    public void Each_weapon_fires_by_itself_within_its_reach_or_tells_its_trigger(string weapon, float distance, string expected)
    {
        var eye = Engine.Rendering.Camera.Main!;
        var target = Target(eye.Transform.Position + eye.Transform.Forward * distance - new Vector3(0, 0.69f, 0)); // who looks ahead looks into his face
        _yard.Run(0.3f);
        target.canvasItem.SetWeaponValues(Resources.Asset<WeaponItemData>(weapon));
        target.UpdateProjectionItem(eye);
        var fires = target.canvasItem.GetAutoshoot(Time.RealNow + 1, out _, out _);
        Assert.Equal(expected, fires ? "fires" : target.canvasItem.WaitsForTrigger() ? "tells the trigger" : "");
    }

    /// <summary>The settings offer the help for both. Among many who stand close, a stick at its rim must still turn him round.</summary>
    [Theory]
    [InlineData(0, 0.5f)] // a finger
    [InlineData(0.4f, 0.5f)]
    [InlineData(1, 0.85f)] // it takes a moment until it is as fast as ever
    public void A_target_slows_finger_and_stick_but_not_who_turns_away(float lean, float share)
    {
        PlayerLocalDataController.Instance!.autoshoot.Value = false; // who fires turns slower, too
        var eye = Engine.Rendering.Camera.Main!.Transform;
        var free = Turned();
        Target(eye.Position + eye.Forward * 4).Transform.LocalScale = new Vector3(6, 2, 1);
        _yard.Run(0.3f);
        Assert.Equal(share, Turned() / free, 0.1f);

        float Turned()
        {
            var isStick = lean > 0;
            var before = eye.Forward;
            _yard.Device.Lean(PadAxis.RightStickX, lean);
            if (!isStick)
                _yard.Device.Touch(1, new Vector2(800, 360));
            _yard.Run(0.05f);
            if (!isStick)
                _yard.Device.MoveFinger(1, new Vector2(840, 360));
            _yard.Run(0.2f);
            _yard.Device.LetGo();
            _yard.Run(0.3f);
            return Turn.Between(before, eye.Forward);
        }
    }

    [Fact]
    public void Nobody_aims_at_what_stands_behind_a_wall()
    {
        var target = Target(new Vector3(0, 1.85f, 10));
        var wall = new GameObject("wall");
        wall.AddComponent<BoxCollider>().Size = new Vector3(4, 4, 0.2f);
        wall.Copy(new Vector3(0, 2, 5), Quaternion.Identity);
        _yard.Run(0.3f);
        Assert.Equal(Vector2.Zero, target.GetBounds(Engine.Rendering.Camera.Main).Size);
    }

    /// <summary>Its eye test is up to 0.2 s old then, and the tester's panel draws what it gets.</summary>
    [Fact]
    public void A_target_that_has_just_lost_its_body_has_no_outline()
    {
        var target = Target(new Vector3(0, 1.85f, 10));
        _yard.Run(0.3f);
        Assert.NotEqual(default, target.GetBounds(Engine.Rendering.Camera.Main));
        target.targetColliders.ForEach(static part => part.Enabled = false);
        Assert.Equal(default, target.GetBounds(Engine.Rendering.Camera.Main));
    }

    /// <summary>It wanders now here, now there, so it takes many seconds to compare.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(240)]
    public void A_drunkard_loses_his_aim_as_fast_at_every_frame_rate(int rate)
    {
        PlayerInputController.Instance!.SetDrunkControls(true, new PlayerVisualModifierData());
        var eye = Engine.Rendering.Camera.Main!.Transform;
        var drift = 0f;
        for (var second = 0; second < 60; second++)
        {
            var before = eye.Forward;
            _yard.Host.Run(1, rate);
            drift += Turn.Between(before, eye.Forward);
        }
        Assert.InRange(drift / 60, 4, 7); // degrees a second
    }

    [Theory]
    [InlineData(60)]
    [InlineData(240)]
    public void A_stun_shakes_the_view_as_fast_at_every_frame_rate(int rate)
    {
        var eye = Engine.Rendering.Camera.Main!.Transform;
        _yard.Body.SetStanPlayer(1);
        var way = 0f;
        for (var frame = 0; frame < rate; frame++)
        {
            var before = eye.Position;
            _yard.Host.Frame(1f / rate);
            way += Vector3.Distance(before, eye.Position);
        }
        Assert.InRange(way, 22, 37);
    }

    private static AimTargetObject Target(Vector3 place)
    {
        var body = new GameObject("target") { Tag = "Enemy", Layer = GameLayers.IgnoreBullet };
        body.AddComponent<BoxCollider>().Size = new Vector3(0.6f, 1.8f, 0.6f);
        var target = body.Copy(place, Quaternion.Identity).AddComponent<AimTargetObject>();
        target.Init([target.GetComponent<BoxCollider>()!]);
        return target;
    }
}
