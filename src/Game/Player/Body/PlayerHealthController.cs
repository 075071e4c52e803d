using Engine.Physics;

namespace Korvath;

/// <summary>The player's health, armour, death and revival.</summary>
public partial class PlayerHealthController : AbstractHitPoints
{
    private const string TuningData = "Data/Units/Player/TricksData";

    /// <summary>Only heard while the game settings allow cheats.</summary>
    public static bool GodMode;
    /// <summary>He has died since the program started, outside daily levels.</summary>
    public static bool IsDeadThisSession;

    public float _baseHealth = 100;
    public float _baseMaxArmor = 50;
    /// <summary>Heard at the last point of health.</summary>
    public SoundEventItem lowHealthSound = new();

    [RunTime] public BindableEvent onPlayerDeath = new();
    [RunTime] public bool isDead;

    private TricksData m_TricksData;
    private Mover _character;
    private FP_Controller _controller;
    private float _maxHP;
    private float _maxArmor;

    public static PlayerHealthController? Instance => SceneInstance<PlayerHealthController>.Get();

    /// <summary>He has died in a daily level since the program started.</summary>
    public static bool IsDeadInDailyMission { get; private set; }

    public bool isDeadLastGame { get; set; }

    public bool usedMedkitLastGame { get; set; }

    public float MaxHP => _maxHP;

    public float MaxArmor => _maxArmor;

    public OverhealItem Overheal { get; } = new();

    private static AbstractAbilities Perks => GameplayManager.Abilities;

    /// <summary>Works out how much health and armour he can have.</summary>
    public void UpdateMaxValues()
    {
        var (oldHealth, oldArmor) = (_maxHP, _maxArmor);
        _maxHP = _baseHealth + Perks.GetParameter<HealthMaxIncreaseBonus>();
        _maxArmor = _baseMaxArmor + Perks.GetParameter<ArmorMaxIncreaseBonus>();
        _maxHP += _maxHP / 100 * Perks.GetParameter<HealthMaxIncreaseGroupPumping>();
        _maxArmor += _maxArmor / 100 * Perks.GetParameter<ArmorMaxIncreaseGroupPumping>();
        HP.Health = Math.Min(HP.Health, _maxHP);
        HP.Armor = Math.Min(HP.Armor, _maxArmor);
        if (_maxHP != oldHealth || _maxArmor != oldArmor)
            OnHPChanged.Raise(HP);
    }

    /// <summary>Heals him by points; false if he needs nothing or is dead, unless forced.</summary>
    public bool HealPlayer(int points, bool force, bool revive, bool playSound)
    {
        if (!force && (HP.Health <= 0 || HP.Health >= _maxHP))
            return false;
        SetHealth(Math.Clamp(HP.Health + points, 0, _maxHP));
        if (!revive)
            usedMedkitLastGame = true;
        return true;
    }

    /// <summary>False if the armour is whole.</summary>
    public bool AddArmor(int points)
    {
        if (!CanAddArmor())
            return false;
        SetArmor(Math.Clamp(HP.Armor + points, 0, _maxArmor));
        return true;
    }

    public bool CanAddArmor() => HP.Armor < _maxArmor;

    public void RemoveHealth(int points) => SetHealth(Math.Clamp(HP.Health - points, 0, _maxHP));

    public void RemoveArmor(int points) => SetArmor(Math.Clamp(HP.Armor - points, 0, _maxArmor));

    public void OnArmorChanged(int durability) => SetArmor(durability);

    /// <summary>Fills the pool of health beyond the maximum.</summary>
    public void ApplyOverheal(OverhealItem carrier)
    {
        ClearScreen();
        ResetDebuff();
        HealPlayer((int)_maxHP, force: false, revive: true, playSound: true);
        Overheal.Init(carrier, GameObject);
    }

    public void ResetOverheal() => Overheal.Reset();

    /// <summary>Wipes dirt, cracks, fire and acid off the screen.</summary>
    public void ClearScreen() { }

    protected override void OnCreated()
    {
        m_TricksData = Resources.Asset<TricksData>(TuningData) ?? WithoutTuning();
        _character = GetComponent<Mover>()!;
        _controller = GetComponent<FP_Controller>()!;
        SetupDamageable();
        _maxHP = _baseHealth;
        _maxArmor = _baseMaxArmor;
        (HP.Health, HP.Armor) = (_maxHP, 0);
    }

    protected override void OnStarted()
    {
        UpdateMaxValues();
        OnHPChanged.Raise(HP);
        InitSound();
    }

    protected override void OnDestroyed() => ReleaseSound();

    protected virtual void InitSound()
    {
        ReleaseSound();
        lowHealthSound.Init();
    }

    protected virtual void ReleaseSound()
    {
        lowHealthSound.Stop(SoundStop.AtOnce);
        lowHealthSound.Release();
    }

    private void SetupDamageable()
    {
        if (GetComponent<Damageable>() is not { } receiver)
            return;
        receiver.hitPoints = this;
        receiver.headshotMultiplier = 1;
        receiver.Side = Damageable.UnitSide.Peoples;
        receiver.OnDamageRequest.Add(SetDamage);
    }

    /// <summary>The fight goes on with the defaults; unseen units then neither stand nor hurry.</summary>
    private static TricksData WithoutTuning()
    {
        Log.Once(LogLevel.Error, $"The tuning '{TuningData}' is missing.");
        return new TricksData { multiplierSpeedZombieNotSee = 1 };
    }
}
