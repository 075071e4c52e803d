namespace Korvath;

/// <summary>A unit's health and armour, and what hits make of them.</summary>
public partial class UnitHealthController : AbstractHitPoints
{
    /// <summary>Seconds.</summary>
    private const float FireOfDead = 2;

    [RunTime] public Events events = new();
    [RunTime] public float MaxHealth = 120;
    [RunTime] public float CurrentHealth = 120;
    [RunTime] public float MaxArmor = 50;
    [RunTime] public float CurrentArmor = 50;

    /// <summary>The player's weapon has spilt the blood of a headshot on this unit; once a life is enough.</summary>
    [RunTime] public bool spawnHeadshootBlood;

    private Damageable _damageable;
    private Unit _unit;

    public UnitHPBarViewController? hpBarView { get; private set; }

    /// <summary>Where the killing hit struck.</summary>
    public Vector3 lastHitPos { get; private set; }

    private static AbstractAbilities Perks => GameplayManager.Abilities;

    private SkinController Skin => _unit.skinController;

    public void Init(Unit unit)
    {
        _unit = unit;
        var data = unit.unitData;
        hpBarView = GetComponentBelow<UnitHPBarViewController>(withHidden: true);
        if (hpBarView is not null)
            hpBarView.Setup(unit, data.hp);
        MaxHealth = data.hp.health;
        MaxArmor = data.hp.armor;
        _damageable = GetComponent<Damageable>()!;
        _damageable.hitPoints = this;
        _damageable.headshotMultiplier = data.hp.headshot.damageMultiplier;
        _damageable.Side = data.ai.diplomacy.Side;
        ResetHealth();
        ConnectGUI();
        SendHealthLoaded();
    }

    public void ResetHealth()
    {
        CurrentHealth = MaxHealth;
        CurrentArmor = MaxArmor;
        spawnHeadshootBlood = false;
        RefreshHP();
    }

    public void ResetHealth(int health)
    {
        MaxHealth = health;
        ResetHealth();
    }

    /// <summary>Brings the percentages in line with the points.</summary>
    public void RefreshHP() => Set(Percent(CurrentHealth, MaxHealth), Percent(CurrentArmor, MaxArmor));

    public override void Respawn()
    {
        ResetHealth();
        base.Respawn();
        StopRoutine(_hideBurnCor);
    }

    public override void SetDamage(DamageImpact impact)
    {
        if (!_damageable.IsAlive)
            return;
        if (!float.IsFinite(impact.damageValue))
        {
            Log.Once(LogLevel.Error, "A hit whose damage is no number is ignored.", this);
            return;
        }
        var slot = impact.attacker.OrNone()?.GetComponent<WeaponSlot>();
        ApplyPerks(impact, slot);
        TakeLosses(impact);
        if (HP.Health == 0)
            Perish(impact, slot);
        else
            SendGotDamage();
        _unit.Awaken();
        SendDamageStats(impact.damageValue);
        ShowHitMarker(impact, slot);
    }

    public void ConnectGUI()
    {
        if (hpBarView.Exists())
            hpBarView.AddListener(this);
    }

    public void SendHealthLoaded() => events.onHealthLoaded.Raise();

    public void SendGotDamage() => events.onGotDamage.Raise();

    public void SendDeath() => events.onDeath.Raise();

    private static float Percent(float value, float full) => full == 0 ? 0 : Math.Max(0, value * 100 / full);

    /// <summary>Points first, then armour; what breaks through it goes to the health.</summary>
    private void TakeLosses(DamageImpact impact)
    {
        if (impact.damageOnPercent)
            impact.damageValue = MaxHealth / 100 * impact.damageValue;
        CurrentArmor -= impact.damageValue * impact.damageArmorK;
        if (CurrentArmor < 0)
        {
            CurrentHealth += CurrentArmor / impact.damageArmorK;
            CurrentArmor = 0;
        }
        RefreshHP();
    }

    private void Perish(DamageImpact impact, WeaponSlot? slot)
    {
        lastHitPos = impact.hitPointPosition;
        OnDead.Raise(impact);
        SendDeath();
        if (_fireCor is { IsRunning: true } || impact.damageType is DamageType.FireAura or DamageType.Fire)
            Skin.Burn();
        if (slot.Exists())
            PayForKill(slot);
        EndEffects();
        KeepFire(FireOfDead);
    }

    private static void PayForKill(WeaponSlot slot)
    {
        Perks.GetBonus<MoneyWeaponBonus>()?.AddBonus(slot);
        if (Perks.Contains<VampirismBonus>() && PlayerHealthController.Instance.OrNone() is { isDead: false } player)
            player.SetHealth(Math.Clamp(player.HP.Health + player.MaxHP / 100 * Perks.GetParameter<VampirismBonus>(), 0, player.MaxHP));
    }

    /// <summary>Leaves out hits that only order the unit to die: their huge value would spoil the level's total.</summary>
    private void SendDamageStats(float damage)
    {
        if (_damageable.Side != Damageable.UnitSide.Peoples && damage < float.MaxValue)
            GameplayManager.Instance.OrNone()?.AddTotalWeaponDamage(damage);
    }

    private static void ShowHitMarker(DamageImpact impact, WeaponSlot? slot)
    {
        if (impact.isBonus || slot.OrNone()?.currentWeapon.OrNone()?.weaponData is not { } weapon || weapon.category == WeaponItemCategory.Other)
            return;
        if (weapon.weaponClass is WeaponItemClass.Firearm or WeaponItemClass.Minigun or WeaponItemClass.Shotgun)
            AimScreenView.Instance.OrNone()?.OnDamage(impact.headshot);
    }

    public class Events
    {
        public BindableEvent onHealthLoaded = new();

        /// <summary>A hit that didn't kill.</summary>
        public BindableEvent onGotDamage = new();

        public BindableEvent onDeath = new();
    }
}
