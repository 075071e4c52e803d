namespace Korvath;

/// <summary>The tricks director: ten times a second it looks at the units around the player and keeps the fight fair and full.</summary>
public partial class TricksManager : Component
{
    public TricksData tricksData;

    /// <summary>Slowdowns that hits have put on the player; the last that runs sets his speed.</summary>
    [RunTime] public List<DecreaseMoveSpeed> decreaseMoveSpeed = [];

    /// <summary>Seconds between two looks.</summary>
    private const float timeUpdate = 0.1f;

    /// <summary>Metres from the player beyond which a unit is still on its way to him.</summary>
    private const float Afar = 20;

    private readonly UnitZones _zones = new();
    private DecreaseDamage dangerRestrictDecreaseDamage;
    private DecreaseDamage mortalRestrictDecreaseDamage;
    private DecreaseCoolDown dangerRestrictIncraseCDbetweenAttak;
    private DecreaseCoolDown mortalRestrictIncraseCDbetweenAttak;
    private FP_Controller _controller;
    private FP_CameraLook _look;
    private float _startMoveSpeed;
    private float _startRunSpeed;
    private float _timer;
    private int _totalKillsCount;
    private int _meleeKillsCount;
    private bool _isMove;
    private Vector3 _position;

    public enum TricksUnit
    {
        dangerRestrictDecreaseDamage = 0,
        mortalRestrictDecreaseDamage = 1,
        specialSkillsDecrease = 2,
    }

    public static TricksManager? Instance => SceneInstance<TricksManager>.Get();

    /// <summary>Whoever still learns the game is left alone.</summary>
    public bool canUseTricks => TutorialManager.Instance.Exists() && TutorialManager.isBasicTutorialsCompleted;

    public IReadOnlyList<UnitsAndDist> unitListNear => _zones.Near;

    public IReadOnlyList<UnitsAndDist> unitListFar => _zones.Far;

    /// <summary>A unit has died. Idle kills and streaks with a blade make the next ones harder.</summary>
    public void OnKill()
    {
        if (!_isMove)
            _totalKillsCount++;
        if (!canUseTricks)
            return;
        _meleeKillsCount = WeaponItemsManager.Instance.OrNone()?.IsCurrentMeleeWeapon() == true ? _meleeKillsCount + 1 : 0;
        if (_totalKillsCount >= tricksData.countMortalOnIdle)
            SpawnZombieWithAdditionalsSkill(GetRandomAdditionalsSkill(tricksData.additionalSkillsWithStay));
        if (_meleeKillsCount >= tricksData.countMortalOnIdleMeleeWeapon)
            SpawnZombieWithAdditionalsSkill(GetRandomAdditionalsSkill(tricksData.additionalSkillsWithMeleeWeapon));
    }

    public string? GetRandomAdditionalsSkill(List<string> names) => names.Count == 0 ? null : names[Chance.Range(0, names.Count)];

    /// <summary>One of the next zombies gets this skill; none is asked for without a name.</summary>
    public void SpawnZombieWithAdditionalsSkill(string? skill)
    {
        if (skill is not null)
            SpawnManager.Instance.OrNone()?.AddAdditionalSkill(skill);
    }

    /// <summary>What units do to the player's legs. Slownesses of the same strength don't add up: the new one prolongs what is left.</summary>
    public void Slow(float percent, float seconds)
    {
        foreach (var slowdown in decreaseMoveSpeed)
            if (slowdown.slowerPercent == percent)
            {
                slowdown.slowerTime = Math.Max(slowdown.slowerTime, seconds);
                return;
            }
        decreaseMoveSpeed.Add(new DecreaseMoveSpeed { slowerTime = seconds, slowerPercent = percent });
    }

    public void OnClearAdditionalsSkill() => SpawnManager.Instance.OrNone()?.ClearAdditionalSkills();

    protected override void OnCreated()
    {
        dangerRestrictDecreaseDamage = new() { m_TricksUnit = TricksUnit.dangerRestrictDecreaseDamage, m_DecreaseDamageValue = tricksData.dangerRestrictDecreaseDamage };
        mortalRestrictDecreaseDamage = new() { m_TricksUnit = TricksUnit.mortalRestrictDecreaseDamage, m_DecreaseDamageValue = tricksData.mortalRestrictDecreaseDamage };
        // Both pauses have the same default mark, so units compare them by reference.
        dangerRestrictIncraseCDbetweenAttak = new() { m_DecreaseCoolDownValue = tricksData.dangerRestrictIncraseCDbetweenAttak };
        mortalRestrictIncraseCDbetweenAttak = new() { m_DecreaseCoolDownValue = tricksData.mortalRestrictIncraseCDbetweenAttak };
        _controller = GetComponent<FP_Controller>()!;
        _look = GetComponent<FP_CameraLook>()!;
        _startMoveSpeed = _controller.walkSpeed;
        _startRunSpeed = _controller.runSpeed;
    }

    protected override void OnEnabled() => _controller.OnInput.Add(OnInput);

    protected override void OnStarted() => _position = Transform.Position;

    protected override void OnDisabled() => _controller.OnInput.Remove(OnInput);

    protected override void OnUpdate()
    {
        _timer += Time.Delta;
        if (_timer < timeUpdate)
            return;
        var passed = _timer;
        _timer = 0;
        if (!canUseTricks)
        {
            _zones.Clear();
            return;
        }
        _zones.Sort(Transform.Position, _look.PlayerHead, tricksData);
        Boost();
        Restrict(tricksData.zombieCountActivateDangerRestrictNearZone, dangerRestrictDecreaseDamage, dangerRestrictIncraseCDbetweenAttak);
        Restrict(tricksData.zombieCountActivateMortalRestrictNearZone, mortalRestrictDecreaseDamage, mortalRestrictIncraseCDbetweenAttak);
        SlowBehind();
        SlowPlayer(passed);
    }

    private bool IsAlone => _zones.Near.Count == 0 && _zones.Far.Count == 0 && !_zones.All.Exists(static entry => entry.seePlayer);

    private void OnInput(float x, float y)
    {
        _isMove = x != 0 || y != 0;
        if (Vector3.Distance(_position, Transform.Position) <= tricksData.radiusReset)
            return;
        if (_isMove)
            _totalKillsCount = 0;
        else
            _position = Transform.Position;
    }

    /// <summary>Units that nobody sees hurry, so that they arrive; the more so from afar if he would stand or walk there alone meanwhile.
    /// He is alone at each wave's start, too: from near by they'd be upon him at once. Only the last of a wave come fast from anywhere.</summary>
    private void Boost()
    {
        var isAlone = IsAlone;
        var isEnding = SpawnManager.Instance.OrNone()?.IsWaveEnding == true;
        foreach (var entry in _zones.All)
        {
            var unit = entry.m_Unit;
            var haste = tricksData.multiplierSpeedZombieNotSee * (isAlone && (isEnding || entry.m_Distance > Afar) ? tricksData.multiplierSpeedZombieAlone : 1);
            unit.unitAI.SetTeleportSpeedMultiplier(entry.seePlayer || unit.delayBoost != 0 ? 1 : haste);
            unit.delayBoost = Math.Max(0, unit.delayBoost - Time.Delta - timeUpdate);
        }
    }

    /// <summary>A crowd around the player hurts him less and strikes more seldom. Who leaves it keeps his pause until he comes back.</summary>
    private void Restrict(int fromCount, DecreaseDamage reduction, DecreaseCoolDown pause)
    {
        var isCrowd = _zones.Near.Count >= fromCount;
        if (PlayerHealthController.Instance.OrNone() is { } player)
        {
            if (isCrowd)
                player.AddedDecreaseDamage(reduction);
            else
                player.DeleteDecreaseDamage(reduction);
        }
        foreach (var entry in _zones.Near)
            if (isCrowd)
                entry.m_Unit.unitAI.AddedDecreaseCoolDown(pause);
            else
                entry.m_Unit.unitAI.RemoveDecreaseCoolDown(pause);
    }

    /// <summary>The farther behind the player's back, the slower.</summary>
    private void SlowBehind()
    {
        foreach (var entry in _zones.Far)
        {
            if (!entry.seePlayer)
                continue;
            var behind = Math.Max(0, entry.angle - UnitZones.ViewAngle) / (180 - UnitZones.ViewAngle);
            entry.m_Unit.delayBoost = tricksData.coolDownBoost;
            entry.m_Unit.unitAI.SetTeleportSpeedMultiplier(1 - behind * tricksData.restrictFarZoneLoweredSpeedZombie / 100);
        }
    }

    private void SlowPlayer(float passed)
    {
        if (decreaseMoveSpeed.Count == 0)
            return;
        decreaseMoveSpeed.RemoveAll(static slowdown => slowdown.slowerTime <= 0);
        SetSpeed(decreaseMoveSpeed is [.., var last] ? 1 - last.slowerPercent / 100 : 1);
        foreach (var slowdown in decreaseMoveSpeed)
            slowdown.slowerTime -= passed;
    }

    private void SetSpeed(float share)
    {
        _controller.walkSpeed = _startMoveSpeed * share;
        _controller.runSpeed = _startRunSpeed * share;
    }
}
