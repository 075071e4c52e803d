using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Input;
using Engine.Physics;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;
using UniUnit;

namespace Piloting;

/// <summary>Knows the six answers to attacks that one can read. He sees a sign, needs his time to understand it, and errs a little.</summary>
internal sealed class PilotAnswers(PilotSkill skill, PilotHands hands, PilotWay way, Random chance)
{
    private const float Haze = 6.5f;
    private const float Ring = 4;
    private const float FarthestBlow = 8.5f;
    private const float LastMoment = 0.5f;
    private const float ChargeSpeed = 10.5f;
    private const float JumpAt = 2.4f;
    private const float Hurry = 6;

    private static readonly LayerMask Shots = LayerMask.Of("Default", "IgnoreBullet");

    /// <summary>Of whoever dies in the middle of an attack nothing may remain.</summary>
    private readonly ConditionalWeakTable<Attack, Sign> _signs = [];

    /// <summary>How near he lets this one come: haze, bombs and the arms of a boss reach farther than a dead man's.</summary>
    public float Room(Unit enemy) =>
        enemy.unitAI.IsBoss || enemy.unitAI._attackSkills.Exists(static attack => attack is RingAura or Kamikaze) ? Math.Max(Haze, skill.Distance) : skill.Distance;

    /// <summary>Who beeps dies first.</summary>
    public Sighting? FindBomber(IReadOnlyList<Sighting> enemies)
    {
        foreach (var enemy in enemies)
            if (enemy.IsVisible && Time.Now - enemy.FirstSeen > skill.Reaction && enemy.Unit.unitAI._attackSkills.Exists(static attack => attack is Kamikaze))
                return enemy;
        return null;
    }

    /// <summary>Chest, or the shins of who hides behind a shield.</summary>
    public static Vector3 FindOpening(Unit enemy)
    {
        var chest = Sighting.ChestOf(enemy);
        return Camera.Main is { } eye && Physics.Ray(eye.Transform.Position, chest - eye.Transform.Position, out var hit, 60, Shots) && hit.GameObject.Tag == ParticleManager.enemyArmorImpactTag
            ? enemy.Transform.Position + Vector3.UnitY * 0.25f : chest;
    }

    /// <summary>Ducks and jumps by himself, and says where to step; none if nothing threatens him.</summary>
    public Vector3? Think(Vector3 place, IReadOnlyList<Sighting> enemies)
    {
        Vector3? step = null;
        var ducks = false;
        foreach (var enemy in enemies)
            if (enemy.Unit.Exists())
                foreach (var attack in enemy.Unit.unitAI._attackSkills)
                    if (Notice(attack, place) is { } sign && Time.Now > sign.Due)
                        Answer(attack, enemy, sign, place, ref step, ref ducks);
        if (IsWaveNear(place))
            hands.Tap(Key.Space);
        hands.Hold(Key.C, ducks);
        return step;
    }

    public void LetGo() => hands.Hold(Key.C, false);

    private Sign? Notice(Attack attack, Vector3 place)
    {
        if (!attack.isAttackNow)
        {
            _signs.Remove(attack);
            return null;
        }
        if (!_signs.TryGetValue(attack, out var sign))
        {
            var delay = chance.NextSingle() < skill.Reaction / 2 ? float.PositiveInfinity : skill.Reaction * (0.6f + 0.8f * chance.NextSingle()); // some he takes for something else
            _signs.Add(attack, sign = new Sign(Time.Now + delay, place, chance.Next(2) == 0 ? 1 : -1));
        }
        return sign;
    }

    private void Answer(Attack attack, Sighting enemy, Sign sign, Vector3 place, ref Vector3? step, ref bool ducks)
    {
        var towards = (enemy.Place - place) with { Y = 0 };
        var distance = towards.Length();
        var aside = Vector3.Normalize(new Vector3(towards.Z, 0, -towards.X)) * sign.Side;
        switch (attack)
        {
            case Throw when attack.needAim:
                step = aside;
                ducks |= IsMissileNear(place);
                break;
            case Shooting:
                ducks = true;
                break;
            case LauncherAttack when Vector3.Distance(place, sign.Place) < Ring:
                step = aside;
                break;
            case RamAttack when distance < LastMoment * ChargeSpeed:
                step = OutOfTheWay(enemy.Unit.Transform, place);
                break;
            case AOEAttack when WeaponOf(attack, enemy.Unit) is TrailWaveEmitter or AOEWave:
                step = aside; // the trail burns on where he stood
                break;
            case AOEAttack or GroundHit or Kamikaze when distance < FarthestBlow:
                step = way.Towards(place, way.Escape(place, [enemy], Hurry));
                break;
        }
    }

    /// <summary>Who charges can't turn: away from the line on which he runs.</summary>
    private static Vector3 OutOfTheWay(Transform charger, Vector3 place) =>
        charger.Right * (Vector3.Dot(place - charger.Position, charger.Right) < 0 ? -1 : 1);

    private static bool IsMissileNear(Vector3 place) =>
        GameObject.FindAll<Bullet>().Any(bullet => ((Bullet)bullet).flight is { IsActive: true } && Vector3.Distance(bullet.Transform.Position, place) < Ring);

    private static Equipment? WeaponOf(Attack attack, Unit unit) => unit.equipmentController.GetEquipment(attack.equipmentName);

    private bool IsWaveNear(Vector3 place)
    {
        var reach = JumpAt + (chance.NextSingle() - 0.5f) * skill.Reaction;
        return GameObject.FindAll<TrailWaveObject>().Any(IsNear) || GameObject.FindAll<WaveDamage>().Any(wave => ((WaveDamage)wave).collider is BoxCollider && IsNear(wave));

        bool IsNear(Component wave) => Vector3.Distance(wave.Transform.Position with { Y = 0 }, place with { Y = 0 }) < reach;
    }

    /// <summary>One attack as he saw it begin.</summary>
    /// <param name="Due">When he has understood it.</param>
    /// <param name="Place">Where he stood then.</param>
    /// <param name="Side">To which side he will step.</param>
    private sealed record Sign(double Due, Vector3 Place, int Side);
}
