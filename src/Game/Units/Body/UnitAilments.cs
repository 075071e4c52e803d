namespace Korvath;

// What a hit goes on doing: burning, freezing, slowing, and the perks that start them.
public partial class UnitHealthController
{
    private const float SlowPercent = 50;

    /// <summary>Seconds for which flames outlast their last harm: the next may come a little late.</summary>
    private const float Afterglow = 0.3f;

    private readonly Burning _fire = new();
    private Routine? _fireCor;
    private Routine? _iceCor;
    private Routine? _slowCor;
    private Routine? _hideBurnCor;
    private double _burnsUntil;

    /// <summary>Ends all that goes on, at death and when the unit is taken back.</summary>
    public void EndEffects()
    {
        StopAllRoutines();
        _fireCor = _iceCor = _slowCor = _hideBurnCor = null;
        _burnsUntil = 0;
        _unit.iceSpeedMultiplier = 1;
        Skin.HideDissolveIce();
        Skin.DespawnFxAcid();
    }

    /// <summary>Burns with a share of the hit. A new hit feeds the flames and leaves them their pace: under a quick gun they would never bite otherwise.</summary>
    public void Fire(float damage, GameObject? attacker)
    {
        if (Perks.GetBonus<FireBulletBonus>() is not { } perk)
            return;
        (_fire.Damage, _fire.Time, _fire.Attacker) = (damage / 100 * perk.value, 0, attacker);
        if (_fireCor is not { IsRunning: true })
            _fireCor = StartRoutine(IEBurn(_fire, perk.waitTime, perk.maxTime));
    }

    public void Ice()
    {
        if (Perks.GetBonus<IceBulletBonus>() is not { } perk)
            return;
        StopRoutine(_iceCor);
        _iceCor = StartRoutine(IEFreeze(perk));
    }

    public void Slow()
    {
        StopRoutine(_slowCor);
        _slowCor = StartRoutine(IESlow());
    }

    private void ApplyPerks(DamageImpact impact, WeaponSlot? slot)
    {
        if (!impact.isBonus && slot.OrNone()?.currentWeapon.OrNone()?.weaponData is { } weapon)
            foreach (var perk in Perks.GetWeaponBonuses(weapon.itemID))
                if (perk is FireBulletBonus)
                    Fire(impact.damageValue, impact.attacker);
                else if (perk is IceBulletBonus)
                    Ice();
        if (impact.damageType == DamageType.Slow)
            Slow();
        if (impact is { isBonus: true, damageType: DamageType.Napalm } && Perks.GetBonus<NapalmBonus>() is { } napalm)
            StartRoutine(IEBurn(new Burning { Damage = impact.damageValue, Attacker = impact.attacker }, napalm.waitTime, napalm.maxTime));
        if (impact.damageType == DamageType.FireAura)
            ShowFire(Perks.GetBonus<FieryAuraBonus>()?.culldown ?? 1);
        if (impact.damageType == DamageType.AcidAura && Perks.GetBonus<AcidAuraBonus>() is { } acid)
            Skin.AcidLite(acid.fxPrefab, acid.culldown);
        if (impact.isBonus || !Perks.Contains<YinAndYangBonus>())
            return;
        impact.headshot = false;
        impact.damageValue += impact.damageValue / 100 * Perks.GetParameter<YinAndYangBonus>();
    }

    private IEnumerator<Wait> IEBurn(Burning fire, float waitTime, float maxTime)
    {
        while (fire.Time < maxTime && _damageable.IsAlive)
        {
            ShowFire(waitTime);
            yield return Wait.Seconds(waitTime);
            fire.Time += waitTime;
            if (_damageable.IsAlive)
                SetDamage(new DamageImpact
                {
                    damageValue = fire.Damage + fire.Damage / 100 * Perks.GetParameter<DamageIncreaseBonus>(),
                    hitPointPosition = lastHitPos,
                    damageType = DamageType.Fire,
                    isBonus = true,
                    attacker = fire.Attacker.OrNone(),
                });
        }
    }

    private void ShowFire(float untilNextHarm)
    {
        Skin.BurnLite();
        KeepFire(untilNextHarm + Afterglow);
    }

    /// <summary>Bullets, napalm and the aura may all feed the flames: they go out with the last.</summary>
    private void KeepFire(float seconds)
    {
        _burnsUntil = Math.Max(_burnsUntil, Time.Now + seconds);
        if (_hideBurnCor is not { IsRunning: true })
            _hideBurnCor = StartRoutine(IEHideBurn());
    }

    private IEnumerator<Wait> IEFreeze(IceBulletBonus perk)
    {
        _unit.iceSpeedMultiplier = 1 - perk.value / 100f;
        Skin.ShowDissolveIce(perk.dissoleIcePrefab);
        yield return Wait.Seconds(perk.time);
        while (Recovers())
            yield return Wait.Frame;
        Skin.HideDissolveIce();
        _iceCor = null;
    }

    /// <summary>While ice lasts the recovery is left to it.</summary>
    private IEnumerator<Wait> IESlow()
    {
        _unit.iceSpeedMultiplier = 1 - SlowPercent / 100;
        yield return Wait.Seconds(1);
        while (_iceCor is null && Recovers())
            yield return Wait.Frame;
        _slowCor = null;
    }

    /// <summary>Gains speed; false when it has all of it back.</summary>
    private bool Recovers()
    {
        if (_unit.iceSpeedMultiplier == 1)
            return false;
        _unit.iceSpeedMultiplier = Math.Clamp(_unit.iceSpeedMultiplier + Time.Delta, 0, 1);
        return true;
    }

    private IEnumerator<Wait> IEHideBurn()
    {
        yield return Wait.Until(() => Time.Now >= _burnsUntil);
        Skin.HideBurn();
    }

    private sealed class Burning
    {
        public float Damage;
        public float Time;
        public GameObject? Attacker;
    }
}
