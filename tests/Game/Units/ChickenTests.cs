using Engine.Animation;
using Engine.Audio;
using Engine.Content;
using Engine.Physics;
using Engine.Scenes;
using GiantChicken;
using Korvath;

namespace Tests.Units;

/// <summary>Scenery with a temper, on open ground.</summary>
public sealed class ChickenTests : IDisposable
{
    private readonly AttackYard _yard = new();
    private readonly GiantChickenEggShootingManager _nest;

    public ChickenTests()
    {
        var chicken = Resources.Prefab("props/giant_chicken")!.Copy();
        chicken.Transform.Position = new Vector3(0, 0, 12);
        _nest = chicken.GetComponentBelow<GiantChickenEggShootingManager>()!;
        _yard.Run(0.1f);
    }

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Each_third_hit_makes_her_angry()
    {
        var animator = _nest.GetComponentAbove<Animator>()!;
        var angry = Enumerable.Range(1, 6).Where(_ => IsAngryAfterHit()).Count();
        Assert.Equal(2, angry);

        bool IsAngryAfterHit()
        {
            animator.GetComponent<Damageable>()!.ApplyDamage(new DamageImpact { damageValue = 500 });
            _yard.Run(0.3f);
            var isAngry = animator.GetState().Is("Anger");
            _yard.Host.RunUntil(() => !animator.GetState().Is("Anger"), atMost: 4);
            return isAngry;
        }
    }

    /// <summary>It starts in her, whose body it must not burst on, and ends where it falls or in the air after five seconds.</summary>
    [Theory]
    [InlineData(true, 0.5, 4)]
    [InlineData(false, 4.9, 5.1)]
    public void An_egg_flies_bursts_harmlessly_and_is_followed_by_the_next(bool falls, float earliest, float latest)
    {
        _nest.projectileEgg.GetComponent<RigidBody>()!.UsesGravity = falls;
        _nest.Shoot();
        var start = Time.Now;
        Assert.False(_nest.animatedEgg.IsActive);
        _yard.Host.RunUntil(() => !_nest.projectileEgg.GameObject.IsActive, atMost: 6);
        Assert.InRange(Time.Now - start, earliest, latest);
        Assert.True(_nest.shardedEgg.GetComponent<SoundEmitter>()!.IsPlaying);
        _yard.Run(1.8f);
        Assert.False(_nest.animatedEgg.IsActive);
        _yard.Run(0.3f);
        Assert.Equal((true, 100), (_nest.animatedEgg.IsActive, _yard.Player.HP.Health));
    }
}
