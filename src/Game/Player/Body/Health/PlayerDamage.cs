namespace Korvath;

/// <summary>What hits do to the player.</summary>
public partial class PlayerHealthController
{
    /// <summary>Degrees by which a hit throws his view about.</summary>
    private const float JoltPerPoint = 0.12f;
    private const float LeastJolt = 0.5f;
    private const float MostJolt = 2.5f;
    private const float LeanPerPoint = 0.35f;
    private const float MostLean = 7;

    /// <summary>How much a hit reddens the view.</summary>
    private const float RedPerPoint = 0.09f;
    private const float MostRed = 0.9f;

    private readonly List<DecreaseDamage> m_DecreaseDamage = [];
    private DamageImpact.Debuff _currentDebuff = new();

    /// <summary>The kind of the lasting harm that goes on, such as fire or poison: a blow meanwhile doesn't change it.</summary>
    private DamageType _currentDamageType;

    private float _debuffTimer;
    private float immortalitySeconds = -1;
    private bool isRedScreenOn;
    private bool isImmortalytyLaterOn;
    private int mortalRestictCount;

    public bool IsRedScreenOn() => isRedScreenOn;

    public void AddedDecreaseDamage(DecreaseDamage reduction)
    {
        if (!m_DecreaseDamage.Contains(reduction))
            m_DecreaseDamage.Add(reduction);
    }

    public void DeleteDecreaseDamage(DecreaseDamage reduction) => m_DecreaseDamage.Remove(reduction);

    public bool IsDecreaseValueHas(DecreaseDamage reduction) => m_DecreaseDamage.Contains(reduction);

    /// <summary>A hit by somebody.</summary>
    public override void SetDamage(DamageImpact impact)
    {
        if (IsDodged())
            return;
        StrikeBack(impact);
        var attacker = impact.attacker.OrNone();
        ApplyDamage(impact.damageValue, impact.damageType, attacker is null ? null : Sender.Of(attacker)?.Place ?? attacker.Transform.Position);
        if (attacker is not null)
            DamageDirectionView.Instance.OrNone()?.Show(attacker);
        InitDebuff(impact.debuff, impact.damageType);
    }

    /// <summary>A hit by a thing: a blast, a hazard, a fall out of the level.</summary>
    public void SetDamage(float damage, DamageType type, Vector3? from = null)
    {
        if (IsDodged())
            return;
        if (RoguelikeManager.IsRoguelikeNow && TournamentManager.HardcodedGame is { } forced)
            damage += damage / 100 * forced.changeDamageZombie * forced.sign;
        ApplyDamage(damage, type, from);
    }

    /// <summary>The order of the steps decides what is left of a hit.</summary>
    public void ApplyDamage(float damage, DamageType type, Vector3? from = null)
    {
        if (isDead || IsGod)
            return;
        damage = Checked(damage);
        var shield = ShieldController.Instance.OrNone();
        var isShielded = shield is { Active: true } && shield.HasShieldProtection(type);
        if (type == DamageType.ImmediateDeath)
        {
            HP.Armor = 0;
            HP.Health = Math.Max(0, HP.Health - damage);
        }
        else if (isShielded)
            shield!.ApplyDamage(new DamageImpact { damageValue = damage, damageType = type });
        else if (!TryHurt(damage))
            return;
        OnHPChanged.Raise(HP);
        if (!isShielded)
            ShowOnScreen(type, from);
    }

    /// <summary>Ends burning, poison and the like.</summary>
    public void ResetDebuff() => _currentDebuff.totalTime = -1;

    /// <summary>The factor of the player's own hits while he is badly hurt.</summary>
    public float GetIsRedScreenOnMultipler(bool isMelee) =>
        AreTricksOn && isRedScreenOn ? ((isMelee ? m_TricksData.increasedMeleeDamage : m_TricksData.increasedRangeDamage) + 100) / 100 : 1;

    /// <summary>The factor of blows while there is ammunition.</summary>
    public float GetIsOutOfAmmoMultipler() =>
        AreTricksOn && WeaponItemsManager.Instance.OrNone()?.IsOutOfAmmo(ignoreGrenades: false) == false
            ? (m_TricksData.increasedMeleeDamageNoBullet + 100) / 100
            : 1;

    public float GetFastZombieSlowMultipler() => AreTricksOn ? (100 - m_TricksData.speedReductionFastZombieNinja) / 100 : 1;

    private static bool AreTricksOn => TricksManager.Instance.OrNone() is { canUseTricks: true };

    private static bool IsGod => GodMode && AppConfigManager.Instance.OrNone()?.gameSettingsData is { useCheatsHUD: true };

    private static bool IsDodged() => Perks.BonusIsActive<DodgeBonus>();

    /// <summary>What is no number or would heal must not reach the save.</summary>
    private float Checked(float damage)
    {
        if (damage >= 0)
            return damage;
        Log.Error($"A hit of {damage} on the player counts as 0.", this);
        return 0;
    }

    private void StrikeBack(DamageImpact impact)
    {
        if (impact.damageType != DamageType.MeleeHit || !impact.attacker.Exists() || !Perks.Contains<SpikesBonus>())
            return;
        impact.attacker.GetComponentAbove<Damageable>()?.ApplyDamage(new DamageImpact
        {
            damageValue = Perks.GetParameter<SpikesBonus>(),
            damageType = DamageType.MeleeHit,
            attacker = GameObject,
            isBonus = true,
            damageOnPercent = true,
        });
    }

    private void InitDebuff(DamageImpact.Debuff debuff, DamageType type)
    {
        if ((int)debuff.damage == 0)
            return;
        _currentDebuff = new DamageImpact.Debuff(debuff);
        _debuffTimer = debuff.cdTime;
        _currentDamageType = type;
    }

    /// <summary>Takes the hit from armour and health; false if it has no damage or the player is dead already.</summary>
    private bool TryHurt(float damage)
    {
        if (damage == 0 || HP.Health <= 0)
            return false;
        damage = Reduced(damage);
        var armor = Math.Max(0, HP.Armor - 0.5f * damage);
        var wound = Math.Max(0, damage - 2 * HP.Armor);
        if (Overheal.IsActive)
            wound = Overheal.ApplyDamage(wound);
        TakeLastChance(wound);
        if (wound > 0 && immortalitySeconds < 0)
            HP.Health = Math.Max(0, HP.Health - wound);
        HP.Armor = armor;
        CameraKick.Instance.OrNone()?.Kick(Math.Clamp(damage * JoltPerPoint, LeastJolt, MostJolt), lean: Math.Min(damage * LeanPerPoint, MostLean));
        RedScreenView.Instance.OrNone()?.Flash(Math.Min(damage * RedPerPoint, MostRed));
        TutorialManager.Instance.OrNone()?.OnPlayerGetDamage();
        return true;
    }

    /// <summary>All reductions are shares of the hit as it arrived.</summary>
    private float Reduced(float damage)
    {
        var oneDamage = damage / 100;
        if (isRedScreenOn)
            damage = Math.Max(0, damage - oneDamage * m_TricksData.decraseDamageReceived);
        foreach (var reduction in m_DecreaseDamage)
        {
            damage = Math.Max(0, damage - oneDamage * reduction.m_DecreaseDamageValue);
            if (reduction.m_TricksUnit != TricksManager.TricksUnit.mortalRestrictDecreaseDamage)
                continue;
            if (mortalRestictCount++ < m_TricksData.mortalRestrictNullDamageAttackCount)
                continue;
            mortalRestictCount = 0;
            damage = 0;
        }
        return damage;
    }

    /// <summary>Once in each spell of low health, a deadly hit leaves him alive.</summary>
    private void TakeLastChance(float wound)
    {
        if (wound < HP.Health || immortalitySeconds >= 0 || isImmortalytyLaterOn)
            return;
        HP.Health = m_TricksData.endHP;
        isImmortalytyLaterOn = true;
        immortalitySeconds = m_TricksData.immortalitySeconds;
    }

    private void ShowOnScreen(DamageType type, Vector3? from)
    {
        switch (type)
        {
            case DamageType.Explosion:
                CrackedScreenView.Instance.OrNone()?.Splash(from);
                break;
            case DamageType.Fire:
                FireScreenView.Instance.OrNone()?.Show();
                break;
            case DamageType.Acid:
                AcidScreenView.Instance.OrNone()?.Splash(from);
                break;
            case DamageType.Dirt:
                DirtScreenView.Instance.OrNone()?.Splash(from);
                break;
            case DamageType.Slow:
                _controller.SetStanPlayer(1, 0.5f);
                break;
        }
    }

    private void UpdateDebuff()
    {
        if ((int)_currentDebuff.damage == 0 || (_debuffTimer -= Time.Delta) >= 0)
            return;
        _currentDebuff.totalTime -= _currentDebuff.cdTime;
        _debuffTimer = _currentDebuff.cdTime;
        if (_currentDebuff.totalTime >= 0)
            ApplyDamage(GameplayManager.damageMultiplier * _currentDebuff.damage, _currentDamageType);
    }

    /// <summary>Who recovers gets another last chance.</summary>
    private void CheckImmortalityReboot()
    {
        if (isImmortalytyLaterOn && HP.Health > m_TricksData.redScreenEdgeHP)
        {
            isImmortalytyLaterOn = false;
            immortalitySeconds = -1;
        }
        if (immortalitySeconds >= 0)
            immortalitySeconds -= Time.Delta;
    }
}
