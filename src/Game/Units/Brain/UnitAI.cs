using Engine.Physics;
using UniUnit;

namespace Korvath;

/// <summary>A unit's brain. Twice a second it looks for a target, weighs its skills and decides; each frame it tells the skills where to aim and walk.</summary>
public partial class UnitAI : Component
{
    public bool debug;
    public float _updateDelay = 0.5f;

    [RunTime] public List<Attack> _attackSkills = [];
    [RunTime] public float timerCD;

    private readonly List<Attack> _attackReadySkills = [];
    private readonly List<Defence> _defenceSkills = [];
    private readonly List<Defence> _defenceReadySkills = [];
    private readonly List<DecreaseCoolDown> m_DecreaseCoolDown = [];
    private readonly List<Collider> _cols = [];
    private readonly List<AbstractStateController> _stateControllers = [];
    private SkillsController _skillsController;
    private EquipmentController _equipmentController;
    private UnitSoundController _soundController;
    private AlertAttack? _alertAttack;
    private Damage? _damageSkill;
    private Death _deathSkill;
    private Unit? _unit;
    private Action<Skill>? _attackCompleted;
    private Rhythm _thoughts;
    private bool _gotDamage;
    private bool _ram;
    private bool _aim;
    private bool _canStrafe;
    private bool _canFollow;
    private bool _canAttack;
    private bool _canDefence;
    private bool _isAttacking;
    private bool _isDefending;

    public Unit unit => _unit ??= GetComponentAbove<Unit>(withHidden: true)!;

    public List<Move> moveSkills { get; } = [];

    public bool isInitialized { get; private set; }

    /// <summary>It flinches now.</summary>
    public bool isDamaging => _damageSkill is { isDamageNow: true };

    private UnitState _unitState => unit.unitState;

    /// <summary>Once, when all of the unit's parts are there.</summary>
    public void Init()
    {
        _skillsController = GetComponent<SkillsController>()!;
        _equipmentController = GetComponent<EquipmentController>()!;
        _soundController = GetComponent<UnitSoundController>()!;
        unit.healthController.OnDead.Add(Die);
        _deathSkill = GetComponent<Death>()!;
        _deathSkill.onDeathCompleted.Add(unit.OnUnitDead);
        _damageSkill = GetComponent<Damage>();
        LoadSkills();
        InitSenses();
        _unitState.onAttack.Add(OnAttack);
        _unitState.onDefend.Add(OnDefend);
        _unitState.onDie.Add(OnDie);
        unit.healthController.events.onGotDamage.Add(OnGotDamage);
        isInitialized = true;
        if (debug)
            Log.Info("AI initialized", this);
    }

    public void LoadSkills()
    {
        foreach (var skill in _skillsController.skillsList)
            LoadSkills(skill);
    }

    public void LoadSkills(Skill? skill)
    {
        switch (skill)
        {
            case Move move:
                moveSkills.Add(move);
                _canStrafe |= move is Strafe;
                _canFollow |= move is Follow;
                break;
            case Attack attack:
                _attackSkills.Add(attack);
                break;
            case Defence defence:
                _defenceSkills.Add(defence);
                break;
            case AlertAttack alert:
                _alertAttack = alert;
                break;
        }
    }

    public void DeleteSkill(Skill skill)
    {
        switch (skill)
        {
            case Move move:
                moveSkills.Remove(move);
                break;
            case Attack attack:
                _attackSkills.Remove(attack);
                break;
            case Defence defence:
                _defenceSkills.Remove(defence);
                break;
            case AlertAttack:
                _alertAttack = null;
                break;
        }
    }

    public void Activate() => SetActivity(true);

    public void Deactivate() => SetActivity(false);

    /// <summary>Switches all that makes the unit move, sound and be hit.</summary>
    public void SetActivity(bool enable)
    {
        if (enable)
            BeginLife();
        unit.agent.Enabled = enable;
        if (enable)
        {
            unit.animationController.EnableAnimator();
            _soundController.Init(unit);
            _skillsController.Activate();
        }
        else
        {
            if (!_deathSkill.isDead || !_deathSkill.NeedsAnimator)
                unit.animationController.DisableAnimator();
            _soundController.DisableSound();
            _skillsController.Deactivate();
        }
        foreach (var move in moveSkills)
        {
            move.SetActive(enable);
            move.Enabled = enable;
        }
        if (IsActiveAndEnabled)
        {
            StartRoutine(IEDelayedSwitch(enable));
            return;
        }
        DisableCols(enable);
        DisableStateControllers(enable);
    }

    /// <summary>Orders an attack whatever its readiness and distance.</summary>
    public void AttackForced(string skillName)
    {
        if (isInitialized && FindAttack(skillName) is not null)
            _unitState.SendAttack(skillName);
    }

    public void Die(DamageImpact? impact) => _unitState.SendDie(impact);

    public void SetDamageSpeedMultiplier(float multiplier)
    {
        foreach (var move in moveSkills)
            move.damageSpeedMultiplier = multiplier;
    }

    public void SetTeleportSpeedMultiplier(float multiplier)
    {
        foreach (var move in moveSkills)
            move.teleportSpeedMultiplier = multiplier;
    }

    /// <summary>Lengthens the pause between attacks, despite the name.</summary>
    public void AddedDecreaseCoolDown(DecreaseCoolDown pause)
    {
        if (!m_DecreaseCoolDown.Contains(pause))
            m_DecreaseCoolDown.Add(pause);
    }

    public void RemoveDecreaseCoolDown(DecreaseCoolDown pause) => m_DecreaseCoolDown.Remove(pause);

    public void SetOffsetDirection(Vector3 direction) => _unitState.moveOffsetDirection = direction;

    public void SetAim(bool aim) => _aim = _unitState.aim = aim;

    public void SetMonoScriptState<T>(bool enabled) where T : Component
    {
        if (GetComponent<T>() is { } component)
            component.Enabled = enabled;
    }

    protected override void OnUpdate()
    {
        var isAwake = isInitialized && _unitState.active;
        if (_thoughts.IsDue)
        {
            if (isAwake)
                Decide();
            _thoughts.Pause(_updateDelay);
        }
        if (isAwake)
            UpdateAim();
        if (timerCD >= 0)
            timerCD -= Time.Delta;
    }

    /// <summary>Nothing of the last life counts: the first frame decides.</summary>
    private void BeginLife()
    {
        _unitState.aiState = AIState.Idle;
        _thoughts = new Rhythm();
        timerCD = 0;
        _gotDamage = _ram = false;
        SetAim(false);
        ForgetTarget();
        foreach (var move in moveSkills)
            move.ResetMove();
    }

    private IEnumerator<Wait> IEDelayedSwitch(bool enable)
    {
        yield return Wait.Seconds(0.1f);
        DisableCols(enable);
        DisableStateControllers(enable);
    }

    /// <summary>Everything tagged and the moving body; bones are untagged and stay solid.</summary>
    private void DisableCols(bool enable)
    {
        _cols.Clear();
        GameObject.GetComponentsBelow(_cols, withHidden: true);
        foreach (var collider in _cols)
            if (collider.GameObject.Tag != "Untagged" || collider.GameObject.Layer == GameLayers.Enemy)
                collider.Enabled = enable;
    }

    private void DisableStateControllers(bool enable)
    {
        _stateControllers.Clear();
        GameObject.GetComponentsBelow(_stateControllers);
        foreach (var controller in _stateControllers)
            if (enable)
                controller.EnableState();
            else
                controller.DisableState();
    }
}
