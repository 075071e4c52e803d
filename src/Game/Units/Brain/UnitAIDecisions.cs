using UniUnit;

namespace Korvath;

// What the brain decides, and what follows from orders, hits and death.
public partial class UnitAI
{
    private void Decide()
    {
        if (!_deathSkill.isDead)
        {
            SearchEnemy();
            PushPlanks();
            CalculateVars();
            CalculateState();
            if (_unitState is { active: true, awakened: true } && unit.Alive)
            {
                LeaveScrap();
                UpdateKillTimer();
            }
            else
                ResetKillTimer();
        }
        if (_unitState.aiState == AIState.Chase)
            _soundController.PlayAnger();
    }

    private void CalculateVars()
    {
        _attackReadySkills.Clear();
        var holdsBack = IsPatient && (IsOnHisWay || IsUnderfoot);
        var isTempted = false;
        foreach (var attack in _attackSkills)
            if (attack.isReady && (attack.IsRam || IsInRange(attack)))
            {
                if (holdsBack && IsOfHands(attack))
                    isTempted = true;
                else
                    _attackReadySkills.Add(attack);
            }
        _canAttack = _attackReadySkills.Count > 0;
        var hasTurnedAway = unit.unitData.agent.liesLow && !_seeEnemy && _canAttack; // it backs out, which counts as waiting: between two stones it would do so for ever
        if (isTempted || hasTurnedAway)
            _heldBack += _updateDelay;
        _isAttacking = IsAnyActive(_attackSkills) || !CalcMeleeReset() && unit.animationController.IsMeleeSMBNow();

        _defenceReadySkills.Clear();
        foreach (var defence in _defenceSkills)
            if (defence.isReady)
                _defenceReadySkills.Add(defence);
        _canDefence = _defenceReadySkills.Count > 0;
        _isDefending = IsAnyActive(_defenceSkills);
    }

    private bool IsInRange(Attack attack)
    {
        if (WeaponOf(attack) is not { } weapon)
            return false;
        var distance = !_targetEnemy.Exists() ? float.MaxValue
            : attack.IsMelee ? DistanceOfBlow(_targetEnemy.Position + DriftOfTarget) : Vector3.Distance(unit.Transform.Position, _targetEnemy.Position);
        return distance >= weapon.weaponConfig.minDistance && distance < weapon.weaponConfig.maxDistance;
    }

    private bool IsOfHands(Attack attack) => WeaponOf(attack) is { weaponConfig.minDistance: 0 };

    private UniUnit.Weapon? WeaponOf(Attack attack) => _equipmentController.GetEquipment(attack.equipmentName).OrNone() as UniUnit.Weapon;

    private static bool IsAnyActive<T>(List<T> skills) where T : Skill
    {
        foreach (var skill in skills)
            if (skill.activeNow)
                return true;
        return false;
    }

    /// <summary>Breaks off a blow whose target got away.</summary>
    private bool CalcMeleeReset()
    {
        if (!_targetEnemy.Exists() || _attackSkills.Find(static attack => attack.IsMelee) is not { } melee || WeaponOf(melee) is not { } weapon)
            return false;
        if (DriftOfTarget != Vector3.Zero || DistanceOfBlow(_targetEnemy.Position) <= weapon.weaponConfig.maxDistance || !unit.animationController.IsMeleeSMBNow())
            return false;
        unit.animationController.ResetMeleeAttack();
        return true;
    }

    private void CalculateState()
    {
        if (_unitState.jump || unit.inBornNow)
            return;
        if (PlayerHealthController.Instance.OrNone() is { isDead: true } player)
        {
            if (Vector3.Distance(player.Transform.Position, Transform.Position) < 2)
                unit.animationController.Attack("EatAttack");
            return;
        }
        if (!_unitState.awakened || !(_isAttacking || _isDefending || isDamaging))
        {
            if (ChooseState() is not { } state)
                return;
            SetState(state);
        }
        CalculateMoving();
    }

    /// <summary>The new state; none while the pause between attacks isn't over.</summary>
    private AIState? ChooseState()
    {
        if (!_unitState.awakened)
            return AIState.Idle;
        if (_gotDamage && _canDefence)
            return AIState.Defend;
        if (!_targetEnemy.Exists())
            return AIState.Goto;
        if (!_seeEnemy || !_canAttack)
            return AIState.Chase;
        if (timerCD > 0)
            return null;
        timerCD = 0;
        foreach (var pause in m_DecreaseCoolDown)
            timerCD += pause.m_DecreaseCoolDownValue;
        return AIState.Attack;
    }

    /// <summary>Does what the state asks for and stores it.</summary>
    public void SetState(AIState state)
    {
        switch (state)
        {
            case AIState.Idle:
                Idle();
                break;
            case AIState.Goto:
                Head(!_canFollow);
                break;
            case AIState.Chase:
                Head(_canStrafe || IsTargetReachable());
                break;
            case AIState.Attack:
                Attack();
                break;
            case AIState.Defend:
                Defend();
                break;
        }
        _unitState.aiState = state;
    }

    private void Idle()
    {
        if (_unitState.targetPosition == Vector3.Zero && !_targetEnemy.Exists())
            return;
        SetTarget(null);
        SetDestination(null);
        SetAim(false);
    }

    private void Head(bool aim)
    {
        SetTarget(_targetEnemy);
        SetDestination(_targetEnemy);
        SetAim(aim);
    }

    private void Attack()
    {
        if (Best(_attackReadySkills) is not { } attack)
            return;
        _ram = attack.IsRam;
        _heldBack = 0;
        Head(!_ram);
        attack.onActionComplete.Add(_attackCompleted ??= OnAttackComplete);
        _unitState.SendAttack(attack.skillName);
    }

    private void Defend()
    {
        Head(aim: true);
        if (Best(_defenceReadySkills) is not { } defence)
            return;
        defence.onActionComplete.Add(OnDefenceComplete);
        _unitState.SendDefend(defence.skillName);
    }

    /// <summary>The highest priority, and among equals the earliest.</summary>
    private static T? Best<T>(List<T> skills) where T : Skill
    {
        T? best = null;
        foreach (var skill in skills)
            if (best is null || skill.priority > best.priority)
                best = skill;
        return best;
    }

    private void CalculateMoving()
    {
        foreach (var move in moveSkills)
        {
            var isActive = move switch
            {
                Strafe => _aim && !_ram || !_canFollow,
                Follow => !_ram && (!_aim || _canFollow),
                RamMove => _ram,
                Stay => true,
                _ => false,
            };
            move.SetActive(isActive);
            if (isActive)
                _unitState.activeMoveSkill = move.skillName;
        }
    }

    private Attack? FindAttack(string skillName)
    {
        foreach (var attack in _attackSkills)
            if (attack.skillName == skillName)
                return attack;
        return null;
    }

    private void OnAttack(string skillName)
    {
        if (FindAttack(skillName) is not { } attack)
            return;
        attack.ActivateSkill();
        if (attack.showAlert)
            _alertAttack.OrNone()?.ActivateSkill();
    }

    private void OnDefend(string skillName) => _defenceSkills.Find(defence => defence.skillName == skillName)?.ActivateSkill();

    /// <summary>An attack may tell its end twice.</summary>
    private void OnAttackComplete(Skill attack)
    {
        attack.onActionComplete.Remove(_attackCompleted!);
        Rest();
        _ram = false;
    }

    private void OnDefenceComplete(Skill defence)
    {
        defence.onActionComplete.Remove(OnDefenceComplete);
        Rest();
        _gotDamage = false;
    }

    private void OnDamageComplete(Skill damage)
    {
        damage.onActionComplete.Remove(OnDamageComplete);
        Rest();
        _gotDamage = false;
    }

    /// <summary>Until it thinks again; that is at once if its target runs, which would be gone otherwise.</summary>
    private void Rest()
    {
        if (DriftOfTarget != Vector3.Zero)
            _thoughts = new Rhythm();
        SetState(AIState.Idle);
    }

    private void OnGotDamage()
    {
        if (_damageSkill.Exists())
        {
            _gotDamage = true;
            Flinch(_damageSkill);
        }
        _soundController.PlayPain();
    }

    private void Flinch(Damage reaction)
    {
        if (isDamaging || !reaction.isReady || !reaction.NeedReact())
            return;
        unit.animationController.UpdateDamageState();
        reaction.onActionComplete.Add(OnDamageComplete);
        reaction.ActivateSkill();
        foreach (var attack in _attackSkills)
            if (attack.isAttackNow)
                attack.DeactivateSkill();
        unit.animationController.ResetStates();
    }

    private void OnDie(DamageImpact? impact)
    {
        foreach (var attack in _attackSkills)
            if (attack.activeNow)
            {
                if (attack is { FinishesUnit: true, isAttackNow: true })
                    return;
                break;
            }
        foreach (var attack in _attackSkills)
            attack.DeactivateSkill();
        _unitState.aiState = AIState.Dead;
        unit.AfterDead(impact);
        _deathSkill.SetImpact(impact);
        _deathSkill.ActivateSkill();
        _alertAttack.OrNone()?.DeactivateSkill(); // skills rest from now on, and none would take the warning away
        _soundController.PlayDeath();
        unit.OnUnitKilled(impact);
        SetActivity(false);
    }
}
