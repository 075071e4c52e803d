using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>Half a minute at the shooting range, as the pilot shoots it.</summary>
/// <param name="height">Metres above the ground at which he aims.</param>
internal sealed class Practice(FightWorld world, float height)
{
    private const float Longest = 60;
    private const float ReadingTime = 2;

    private static Transform Player => FP_Controller.Instance!.Transform;

    /// <summary>Up to the result.</summary>
    public void Shoot()
    {
        var (place, range) = (ShootingGalleryTrigger.Instance!, ShootingGalleryManager.Instance!);
        Player.Position = place.Transform.Position with { Y = 1.1f };
        world.Wait(1);
        place.BeginShootingPractice();
        world.Wait();
        for (var end = Time.RealNow + Longest; range.useUnlimitedAmmo && Time.RealNow < end;)
        {
            world.Pilot.Goal = Player.Position;
            world.Pilot.Target = GameObject.FindAll<ShootingGalleryTarget>().OfType<ShootingGalleryTarget>().Where(static target => target.active && target.col.Enabled)
                .MinBy(static target => Vector3.Distance(target.Transform.Position, Player.Position))?.Transform.Position + Vector3.UnitY * height;
            world.Frame();
        }
        (world.Pilot.Goal, world.Pilot.Target) = (null, null);
        world.Pilot.Rest();
    }

    /// <summary>Takes the money and goes back into the hall.</summary>
    public void Leave()
    {
        world.Wait(ReadingTime);
        world.Press(Key.Enter);
        Player.Position = GameplayManager.Instance!.currentPosition!.Position;
        world.ComeHome();
    }
}
