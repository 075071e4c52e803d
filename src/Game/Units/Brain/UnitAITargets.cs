using Engine.Navigation;
using Engine.Physics;
using UniUnit;

namespace Korvath;

// Whom the unit is after, where it looks and walks, and what ends a unit that is stuck.
public partial class UnitAI
{
    /// <summary>How high the origin of who is hunted lies above his feet.</summary>
    private const float Waist = 1.05f;

    private const float SideBySide = 0.8f;

    /// <summary>Metres before its target at which it halts where a corner hides the target: only from so near does it see round it.</summary>
    private const float RoundCorner = 0.4f;

    /// <summary>So much farther reaches a blow at the legs of who stands above.</summary>
    private const float Stretch = 0.55f;

    /// <summary>Whose feet are so near to the ground stands on it.</summary>
    private const float Footing = 0.05f;

    /// <summary>Metres from the middle of planks to where one goes to strike them: on his side, or an open door would lead him to their back.</summary>
    private const float OwnSide = 0.8f;

    /// <summary>What planks suffer each second from who pushes against them.</summary>
    private const float Push = 50;

    /// <summary>Whoever moves no farther is still besieged from the same place.</summary>
    private const float Leeway = 0.5f;

    /// <summary>Metres between two bosses who strike into the same room.</summary>
    private const float Elbowroom = 1.5f;

    /// <summary>Metres behind one of them at which another waits for his place.</summary>
    private const float Queue = 2.5f;

    /// <summary>Metres before his place within which he strikes.</summary>
    private const float Arrival = 0.6f;

    /// <summary>The cosine of the angle within which he strikes at whom he looks at.</summary>
    private const float Sight = 0.8f;

    /// <summary>Metres within which the player looks over who lies low.</summary>
    private const float Underfoot = 1.2f;

    /// <summary>Seconds for which he holds a blow back until he is there: somebody may stand in his way.</summary>
    private const float Restraint = 2.5f;

    /// <summary>Seconds until he looks for better ground again: where no way leads to the player, each look searches the whole level.</summary>
    private const float FootholdPause = 3;

    public float _autoKillTimer = 10;
    public int _autoKillZombieCount = 3;

    private readonly NavigationPath _path = new();
    private readonly List<Collider> mainColliders = [];
    private SearchEnemy _searchSkill;
    private Transform? _targetEnemy;
    private PlankPlace? _planks;
    private Rhythm _pushes;
    private Rhythm _footholds;
    private Vector3? _vantage;
    private Vector3 _besieged;
    private float _alwaysLookDistance;
    private float _killTime;
    private float _heldBack;
    private bool _seeEnemy;
    private bool _alwaysLookAtTarget;
    private bool _isBoss;

    /// <summary>The point that the unit turns to.</summary>
    public Vector3 targetPos { get; set; }

    public Transform? TargetEnemy => _targetEnemy;

    public UnitVision Vision { get; private set; }

    /// <summary>Body and head, in this order.</summary>
    public List<Collider> MainColliders => mainColliders;

    public bool IsBoss => _isBoss;

    public bool IsSeeEnemy => _seeEnemy;

    /// <summary>He still looks for a better place before he strikes.</summary>
    public bool IsPatient => _heldBack < Restraint;

    /// <summary>Follows the target in every frame.</summary>
    public void SetTargetEnemy() => SetTarget(_targetEnemy);

    public void SetTarget(Transform? target)
    {
        _unitState.targetPosition = target.Exists() ? target.Position : Vector3.Zero;
        targetPos = ForcedPoint() is { } point && point != Vector3.Zero ? point : _unitState.targetPosition;
    }

    /// <summary>The body is at another height than its agent, which it follows softly and only while a move is on.</summary>
    private bool IsInAir => _unitState.jump || MathF.Abs(unit.Transform.Position.Y - unit.agent.Transform.Position.Y) > Footing;

    /// <summary>Sends all moves to the target; without one they are switched off, in the air once he has landed.</summary>
    public void SetDestination(Transform? target)
    {
        _targetEnemy = target;
        foreach (var move in moveSkills)
        {
            if (!target.Exists())
            {
                move.SetActive(move.activeNow && IsInAir);
                continue;
            }
            move.SetDestinationPoint(_planks.OrNone()?.Before(unit.Transform.Position, OwnSide) ?? _vantage ?? target.Position);
            if (_vantage is not null)
            {
                move.SetStoppingDistance(0);
                continue;
            }
            move.UpdateAgentStoppingDistance(_seeEnemy && target.GameObject.Tag == "Player" && !IsBetweenAttacks());
            if (IsBehindCorner(target.Position))
                move.SetStoppingDistance(RoundCorner);
            else if (_planks.Exists() || target.Position.Y - unit.Transform.Position.Y > 2 * Waist)
                move.SetStoppingDistance(SideBySide);
        }
    }

    /// <summary>He is there, and sees nobody: at arm's length he would wait before a corner for ever. Bosses look for a vantage instead.</summary>
    private bool IsBehindCorner(Vector3 target) => !_seeEnemy && !_isBoss && !_planks.Exists() && IsFacing(target);

    /// <summary>Too near for what he throws and too far for his fists, he has to come up, or he would stand there like a post.</summary>
    private bool IsBetweenAttacks()
    {
        var canStrike = false;
        foreach (var attack in _attackSkills)
        {
            if (IsInRange(attack))
                return false;
            canStrike |= attack.IsMelee;
        }
        return canStrike;
    }

    private Vector3 DriftOfTarget
    {
        get
        {
            foreach (var move in moveSkills)
                if (move is { activeNow: true, DriftOfTarget: var drift } && drift != Vector3.Zero)
                    return drift;
            return Vector3.Zero;
        }
    }

    /// <summary>How far a blow must reach, as on level ground. Who stands on something is struck at his legs.</summary>
    private float DistanceOfBlow(Vector3 target)
    {
        var way = target - unit.Transform.Position;
        var legs = way.Y - Waist;
        return legs > Waist ? (way with { Y = legs + SideBySide / 2 }).Length() - Stretch : (way with { Y = Math.Min(way.Y, Waist) }).Length();
    }

    /// <summary>The direct way is open and not much longer than the straight line.</summary>
    public bool IsTargetReachable() =>
        _targetEnemy.Exists()
        && GetPathLength(unit.agent.Path) <= 1.1f * Vector3.Distance(unit.Transform.Position, _targetEnemy.Position)
        && unit.agent.NextLink is null
        && Vector3.Distance(unit.agent.Destination, _targetEnemy.Position) < 1e-5f;

    public void ResetKillTimer() => _killTime = _autoKillTimer;

    private static float GetPathLength(NavigationPath path) => path.Status == PathStatus.Invalid ? 0 : path.Length;

    private void InitSenses()
    {
        var data = unit.unitData.ai;
        _alwaysLookAtTarget = data.alwaysLookAtTarget;
        _alwaysLookDistance = data.alwaysLookDistance;
        _isBoss = unit.unitData.name.Contains("BOSS");
        _searchSkill = GetComponent<SearchEnemy>()!;
        Vision = GameObject.AddComponent<UnitVision>();
        Vision.Init(data.viewDistance, data.viewAngle);
        ResetKillTimer();

        var markers = GetComponentsBelow<ModifierTargetObject>();
        foreach (var name in (ReadOnlySpan<string>)[ModifierTargetObject.SkinRoot, ModifierTargetObject.HeadCollider])
            foreach (var marker in markers)
                if (marker.nameId == name && marker.GetComponent<Collider>() is { } collider)
                {
                    mainColliders.Add(collider);
                    break;
                }
    }

    private void ForgetTarget()
    {
        _targetEnemy = null;
        _planks = null;
        _vantage = null;
        _besieged = Vector3.Zero;
        _heldBack = 0;
        _seeEnemy = false;
        targetPos = _unitState.targetPosition = _unitState.moveOffsetDirection = Vector3.Zero;
        ResetKillTimer();
    }

    /// <summary>The first candidate that can be reached, else the first of all, and the planks that keep it from him. During a charge the target stays.</summary>
    private void SearchEnemy()
    {
        if (_ram)
            return;
        var candidates = _searchSkill.GetEnemySortedList();
        var reached = FindReached(candidates);
        var target = reached ?? (candidates.Count > 0 ? candidates[0] : null);
        var planks = target.OrNone()?.GetComponent<PlankZombie>()?.plankPlace;
        if (planks is not null && _searchSkill.FindBesidePlanks(isBreaking: planks == _planks) is { } free)
            (target, planks) = (free, null);
        else if (reached is null && target is not null)
            planks ??= _planks.OrNone() is { IsBarred: true } chosen ? chosen : _searchSkill.FindPlanksBefore(target.Transform.Position);
        (_targetEnemy, _planks) = (target?.Transform, planks);
        _seeEnemy = Vision.IsSeeEnemy(target);
        if (!_isBoss)
            return;
        _seeEnemy |= IsAtHand();
        SeekVantage();
    }

    private bool IsAtHand()
    {
        foreach (var attack in _attackSkills)
            if (IsInRange(attack) && IsOfHands(attack))
                return Vantage.IsOpen(unit.Transform.Position, _targetEnemy!.Position);
        return false;
    }

    /// <summary>A boss is too wide for many a gap, and his way to who stands in it may end behind its corner, or at the wall beside a door.</summary>
    private void SeekVantage()
    {
        if (!_targetEnemy.Exists() || _planks.Exists())
        {
            _vantage = null;
            return;
        }
        var target = _targetEnemy.Position;
        if (IsNext && FindTaken(taken => Vantage.IsInReach(taken, target)) is not null)
            return;
        var isStuck = IsNext || !_seeEnemy && !IsMoving(); // whose turn has come looks at once
        var hasMoved = Vector3.Distance(target, _besieged) > Leeway || _vantage is { } place && Vantage.IsAtHand(place, _besieged) && !Vantage.IsAtHand(place, target);
        var isShutOut = hasMoved && IsShutOut(target);
        var isAskew = hasMoved && !isShutOut && IsAskew(target);
        if (hasMoved && !(isShutOut && _vantage is { } chosen && Vantage.IsStraight(chosen, target)))
            _vantage = null;
        if (isStuck || isAskew || isShutOut && _vantage is null)
            (_vantage, _besieged) = (Vantage.FindRoomy(unit.agent, target, CanHitFrom, IsFree), target);
        if (isShutOut && _vantage is null)
            WaitBehind(FindTaken(taken => Vantage.IsRoomy(taken, target)), target);
        if (!isStuck || _vantage is not null)
            return;
        _vantage = Vantage.Find(unit.agent, target, CanHitFrom, IsFree);
        if (_vantage is null)
            WaitBehind(FindTaken(taken => Vantage.IsInReach(taken, target)), target);
    }

    private void WaitBehind(Vector3? occupied, Vector3 target)
    {
        if (occupied is { } place)
            (_vantage, _besieged) = (place + Vector3.Normalize((place - target) with { Y = 0 }) * Queue, Vector3.Zero);
    }

    /// <summary>He isn't yet at his place before a door: a blow would go through the wall beside it, or past who stands beside his way.</summary>
    private bool IsOnHisWay =>
        !IsNext && _vantage is { } place && _targetEnemy.Exists()
        && (!IsFacing(_targetEnemy.Position) || ((place - unit.Transform.Position) with { Y = 0 }).Length() > Arrival && !Vantage.IsStraight(unit.Transform.Position, _targetEnemy.Position));

    /// <summary>He lies where the player wouldn't see who bites him, and backs out first.</summary>
    private bool IsUnderfoot =>
        unit.unitData.agent.liesLow && _targetEnemy.Exists() && ((_targetEnemy.Position - unit.Transform.Position) with { Y = 0 }).Length() < Underfoot;

    private bool IsFacing(Vector3 target) => Vector3.Dot(Vector3.Normalize((target - unit.Transform.Position) with { Y = 0 }), unit.Transform.Forward) > Sight;

    /// <summary>He waits until another boss gives up his place.</summary>
    private bool IsNext => _vantage is not null && _besieged == Vector3.Zero;

    private bool IsFree(Vector3 place) => FindTaken(taken => Vector3.Distance(taken, place) < Elbowroom) is null;

    /// <summary>From where another boss strikes.</summary>
    private Vector3? FindTaken(Predicate<Vector3> isAsked)
    {
        foreach (var other in Unit.all)
            if (other != unit && other is { Alive: true, unitState.active: true } && other.unitAI._vantage is { } taken && isAsked(taken))
                return taken;
        return null;
    }

    /// <summary>The ground on which he fits ends before who stands no higher than himself.</summary>
    private bool IsShutOut(Vector3 target) =>
        target.Y - unit.Transform.Position.Y < 2 * Waist && unit.agent.FindPath(target, _path) && ((_path.Corners[^1] - target) with { Y = 0 }).Length() > SideBySide;

    /// <summary>He would fit through the door, but has halted beside it, from where he strikes through its wall.</summary>
    private bool IsAskew(Vector3 target) => _seeEnemy && !IsMoving() && Vantage.IsAtHand(unit.Transform.Position, target) && !Vantage.IsStraight(unit.Transform.Position, target);

    private bool CanHitFrom(float distance)
    {
        foreach (var attack in _attackSkills)
            if (WeaponOf(attack) is { weaponConfig: var reach } && distance >= reach.minDistance && distance < reach.maxDistance)
                return true;
        return false;
    }

    /// <summary>Rays, fire and waves along the ground leave planks standing. Whoever has nothing else would wait before them for ever.</summary>
    private void PushPlanks()
    {
        if (!_pushes.IsDue || IsMoving() || _attackSkills.Exists(static attack => attack.IsMelee) || _targetEnemy.OrNone()?.GetComponent<PlankZombie>() is not { } planks)
            return;
        planks.ApplyDamage(new DamageImpact { damageValue = Push, damageType = DamageType.MeleeHit, attacker = GameObject });
        _pushes.Pause(1);
    }

    private GameObject? FindReached(List<GameObject> candidates)
    {
        foreach (var candidate in candidates)
            if (unit.agent.FindWholePath(candidate.Transform.Position, _path))
                return candidate;
        return null;
    }

    private Vector3? ForcedPoint()
    {
        Vector3? point = null;
        foreach (var attack in _attackSkills)
            if (attack.isAttackNow && attack.ForcedPoint is { } forced)
                point = forced;
        return point;
    }

    private void UpdateAim()
    {
        var aim = _aim && CanAim() || _alwaysLookAtTarget && !IsFarFromTarget();
        foreach (var attack in _attackSkills)
            attack._aim = aim;
        foreach (var move in moveSkills)
            move._aim = aim;
        SetDestination(_targetEnemy);
    }

    private bool CanAim()
    {
        foreach (var attack in _attackSkills)
            if (attack is { isAttackNow: true, needAim: false })
                return false;
        return true;
    }

    private bool IsMoving() => unit.agent.Velocity.Length() > 0.1f;

    private bool IsFarFromTarget() => Vector3.Distance(Transform.Position, targetPos) > _alwaysLookDistance;

    /// <summary>He stands where he can't go on, and neither strikes nor waits before planks.</summary>
    private void LeaveScrap()
    {
        if (!_footholds.IsDue || !_targetEnemy.Exists() || _planks.Exists() || _isAttacking || IsMoving() || unit.agent.Path is not { Status: PathStatus.Partial, Length: < SideBySide })
            return;
        _footholds.Pause(FootholdPause);
        if (Foothold.Find(unit.agent, _targetEnemy.Position, _isBoss) is { } ground)
            unit.agent.Place(ground);
    }

    /// <summary>One of the last few units that is stuck out of sight would keep the wave open for ever.</summary>
    private void UpdateKillTimer()
    {
        var isWaveActive = GameplayManager.Instance.OrNone()?.mission.OrNone() is { isWaveActive: true };
        if (!isWaveActive || _isBoss || _seeEnemy || IsMoving() || !IsFarFromTarget() || !CheckUnitCount())
        {
            ResetKillTimer();
            return;
        }
        _killTime -= _updateDelay;
        if (_killTime < 0)
            unit.healthController.Kill(new DamageImpact());
    }

    private bool CheckUnitCount()
    {
        var active = 0;
        foreach (var other in Unit.all)
            if (other.unitState.active)
                active++;
        return active <= _autoKillZombieCount;
    }
}
