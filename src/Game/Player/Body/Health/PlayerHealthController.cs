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

    /// <summary>What a tester's overheal is like: its sounds are those of this perk, its size a share of the health in percent.</summary>
    [Optional] public UpdateUltaBonus? updateUltaBonusDebug;
    public float overhealMaxValue = 50;
    public float overhealDecreaseTime = 1;
    public float overhealDecreaseValue = 1;

    [RunTime] public BindableEvent onPlayerDeath = new();
    [RunTime] public bool isDead;

    private TricksData m_TricksData;
    private Mover _character;
    private FP_Controller _controller;
    private readonly MedicArrow _medicArrow = new();
    private float _maxHP;
    private float _maxArmor;

    public static PlayerHealthController? Instance => SceneInstance<PlayerHealthController>.Get();

    /// <summary>His last death was in a daily level.</summary>
    public static bool IsDeadInDailyMission { get; private set; }

    public bool isDeadLastGame { get; set; }

    public bool usedMedkitLastGame { get; set; }

    public float MaxHP => _maxHP;

    public float MaxArmor => _maxArmor;

    public OverhealItem Overheal { get; } = new();

    private static AbstractAbilities Perks => GameplayManager.Abilities;

    private static UpgradesDataList? Upgrades => Inventory.Instance.OrNone()?.itemsDataList.upgradesDataList;

    /// <summary>Works out how much health and armour he can have.</summary>
    public void UpdateMaxValues()
    {
        var (oldHealth, oldArmor) = (_maxHP, _maxArmor);
        _maxHP = _baseHealth + (Upgrades?.SumOwned<UpgradeHealthItemData>(static upgrade => upgrade.HealthAdd) ?? 0) + Perks.GetParameter<HealthMaxIncreaseBonus>();
        _maxArmor = _baseMaxArmor + (Upgrades?.SumOwned<UpgradeArmorItemData>(static upgrade => upgrade.ArmorAdd) ?? 0) + Perks.GetParameter<ArmorMaxIncreaseBonus>();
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
        var isLesson = TutorialManager.Instance.OrNone()?.NextStage<MainTutorial>(MainTutorial.Stage.Medkit) == true;
        if (!force && (HP.Health <= 0 || HP.Health >= _maxHP))
            return false;
        SetHealth(Math.Clamp(HP.Health + (isLesson ? 100 : points), 0, _maxHP));
        if (!revive)
        {
            if (playSound)
                MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.MEDKIT_HEALING);
            usedMedkitLastGame = true;
        }
        _medicArrow.Hide();
        return true;
    }

    public void ResetMedicArrowState() => _medicArrow.TakeAway();

    /// <summary>False if the armour is whole.</summary>
    public bool AddArmor(int points)
    {
        if (!CanAddArmor())
            return false;
        SetArmor(Math.Clamp(HP.Armor + points, 0, _maxArmor));
        return true;
    }

    /// <summary>Adds armour that he has found, and tells him how much of it he could wear.</summary>
    public void TakeArmor(int points)
    {
        var before = HP.Armor;
        if (AddArmor(points))
            HudMessages.ShowArmorNotification((int)MathF.Ceiling(HP.Armor - before));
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
        HealScreenView.Instance.OrNone()?.Show();
        Overheal.Init(carrier, GameObject);
    }

    public void ApplyOverhealDEBUG()
    {
        if (updateUltaBonusDebug is { } perk)
            ApplyOverheal(perk.CreateOverheal(_maxHP * overhealMaxValue / 100, _maxHP, overhealDecreaseTime, overhealDecreaseValue));
    }

    public void ResetOverheal() => Overheal.Reset();

    /// <summary>Wipes dirt, cracks, fire and acid off the screen.</summary>
    public void ClearScreen()
    {
        DirtScreenView.Instance.OrNone()?.Hide();
        CrackedScreenView.Instance.OrNone()?.Hide();
        FireScreenView.Instance.OrNone()?.Hide();
        AcidScreenView.Instance.OrNone()?.Hide();
    }

    /// <summary>The health that he buys is his at once: else the next level would begin with a hole in the bar.</summary>
    private void TakeUpgrade()
    {
        var before = _maxHP;
        UpdateMaxValues();
        if (_maxHP > before)
            SetHealth(HP.Health + _maxHP - before);
    }

    protected override void OnCreated()
    {
        m_TricksData = Resources.Asset<TricksData>(TuningData) ?? WithoutTuning();
        _character = GetComponent<Mover>()!;
        _controller = GetComponent<FP_Controller>()!;
        SetupDamageable();
        OnHPChanged.Add(KeepAndShow);
        PlayerDataManager.OnLoaded += TakeSavedValues;
    }

    protected override void OnStarted()
    {
        TakeSavedValues();
        InitSound();
        MediaManager.Instance.OrNone()?.onSoundBanksUpdate.Add(InitSound);
        if (GameplayManager.Instance.OrNone() is { } game)
            game.OnPlayerBaseEntered.Add(ResetOverheal);
        foreach (var upgrade in Upgrades?.items ?? [])
            upgrade.onBuy.Add(TakeUpgrade);
    }

    protected override void OnDestroyed()
    {
        PlayerDataManager.OnLoaded -= TakeSavedValues;
        if (GameplayManager.Instance.OrNone() is { } game)
            game.OnPlayerBaseEntered.Remove(ResetOverheal);
        foreach (var upgrade in Upgrades?.items ?? [])
            upgrade.onBuy.Remove(TakeUpgrade);
        MediaManager.Instance.OrNone()?.onSoundBanksUpdate.Remove(InitSound);
        ReleaseSound();
        Overheal.Reset();
    }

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

    private void TakeSavedValues()
    {
        (HP.Health, HP.Armor) = (PlayerDataManager.Data.Health, PlayerDataManager.Data.Armor);
        UpdateMaxValues();
        OnHPChanged.Raise(HP);
    }

    /// <summary>The record holds whole points, as the bars tell them.</summary>
    private void KeepAndShow(HitPoints points)
    {
        PlayerDataManager.Data.Armor = (int)MathF.Ceiling(points.Armor);
        PlayerDataManager.Data.Health = (int)MathF.Ceiling(points.Health);
        if (GameGUIManager.Instance.OrNone() is not { } hud)
            return;
        hud.hpView.OrNone()?.UpdateView(points.Health, _maxHP);
        hud.armorView.OrNone()?.UpdateView(points.Armor, _maxArmor);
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
