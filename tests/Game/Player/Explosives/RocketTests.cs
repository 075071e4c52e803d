using Engine.Input;
using Engine.Scenes;
using Korvath;
using Tests.Player.Weapons;

namespace Tests.Player.Explosives;

public sealed class RocketTests : IDisposable
{
    private readonly Lane _lane = new();

    public void Dispose() => _lane.Dispose();

    [Fact]
    public void The_tubes_empty_with_each_shot_and_fill_with_the_reload()
    {
        var launcher = (ProjectileWeapon)_lane.Take("Quad_Launcher");
        var tubes = launcher.weaponComponents.inHandProjectileStaticParts;
        Assert.Equal(4, Seen());
        for (var left = 3; left >= 0; left--)
        {
            _lane.Press(Key.MouseLeft, 0.05f);
            Assert.Equal((left, left), (launcher.currentAmmoInMag, Seen()));
            _lane.Run(1.25f);
        }
        Assert.True(launcher.isReloading);
        _lane.Run(3);
        Assert.Equal((4, 4), (launcher.currentAmmoInMag, Seen()));

        int Seen() => tubes.Count(static tube => tube.ActiveSelf);
    }

    /// <summary>It flew to where the barrel pointed, and not all lie straight in the hands.</summary>
    [Theory]
    [InlineData("Grenade_Launcher")]
    [InlineData("Rocket_Launcher")]
    [InlineData("Quad_Launcher")]
    [InlineData("Assault_Launcher")]
    public void It_flies_straight_ahead(string weapon)
    {
        _lane.Take(weapon);
        _lane.Press(Key.MouseLeft, 0.05f);
        Assert.True(_lane.Host.RunUntil(static () => GameObject.FindFirst<ProjectileScript>()!.Transform.Position.Z > 10, 1) < 1);
        Assert.InRange(GameObject.FindFirst<ProjectileScript>()!.Transform.Position.X - WeaponCamera.Instance!.Transform.Position.X, -0.25f, 0.25f);
    }

    /// <summary>The barrel lies beside the eye: it burst on the post that the crosshair had passed, and hurt who had fired.</summary>
    [Fact]
    public void It_passes_the_post_that_the_crosshair_passes()
    {
        _lane.Take("Rocket_Launcher");
        _lane.Wall(2.5f, aside: 2.12f);
        _lane.Press(Key.MouseLeft, 0.05f);
        _lane.Host.RunUntil(static () => GameObject.FindFirst<ProjectileScript>()?.Transform.Position.Z > 10, atMost: 1);
    }

    /// <summary>What becomes of the one it sticks to, and when it bursts.</summary>
    [Theory]
    [InlineData("runs", 2, 2.2f)]
    [InlineData("is taken back", 0.5f, 0.6f)]
    public void A_rocket_that_sticks_rides_along_and_never_sleeps(string what, float earliest, float latest)
    {
        var launcher = _lane.Take("Rocket_Launcher");
        _lane.GivePerk(launcher, new VelcroBonus { value = 2 });
        _lane.Stand(6);
        var runner = GameObject.Find("dummy")!.Transform;
        _lane.Press(Key.MouseLeft, 0.05f);
        _lane.Run(0.25f);
        var rocket = GameObject.FindFirst<ProjectileScript>()!;
        var place = rocket.Transform.Position - runner.Position;
        var seconds = _lane.Host.RunUntil(() =>
        {
            runner.Position += new Vector3(2, 0, 0) / 60;
            if (rocket.Exists())
                Assert.InRange(Vector3.Distance(rocket.Transform.Position - runner.Position, place), 0, 0.1f);
            if (what == "is taken back" && rocket.Exists() && runner.Position.X > 0.9f)
                runner.GameObject.SetActive(false);
            return !rocket.Exists();
        }, 3);
        Assert.InRange(seconds + 0.25f, earliest - 0.2f, latest + 0.2f);
    }

    [Fact]
    public void A_hundred_of_them_leave_nothing_behind()
    {
        _lane.Take("Quad_Launcher");
        Fire(10);
        var before = Count();
        Fire(40);
        Assert.Equal(before, Count());

        void Fire(int shots)
        {
            for (var shot = 0; shot < shots; shot++)
            {
                Surroundings.Put(shot % 2 == 0 ? "weapons/explosives/Rocket" : "weapons/explosives/Oval", PlayerHealthController.Instance!.Transform.Position + new Vector3(0, 1, 12));
                _lane.Run(0.5f);
            }
            _lane.Run(6);
        }

        static int Count() => GameObject.FindAllWithHidden<Transform>().Count;
    }
}
