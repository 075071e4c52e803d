using Korvath;

namespace UniUnit;

/// <summary>Brings forth children around the unit while an enemy is near. They are no units of the wave and go with their mother.</summary>
public class Generation : Skill
{
    private readonly List<Unit> _spawnedUnitsList = [];
    private UnitType? _spawner;
    private float _spawnRadMin = 5;
    private float _spawnRadMax = 10;
    private float _activateDistance = float.MaxValue;
    private int _spawnedUnitsMaxCount = 1;
    private bool _killAllChildAtDeath;

    public override void Init(SkillData data)
    {
        base.Init(data);
        isReady = false;
        cullDownTime = data.culldown;
        _spawnRadMin = data.spawnRadiusMin;
        _spawnRadMax = data.spawnRadiusMax;
        _activateDistance = data.activationDistance;
        _spawnedUnitsMaxCount = data.maxCount;
        _killAllChildAtDeath = data.killChildrenIfDied;
        _spawner = unit.unitCommonData.unitList.GetUnitType(data.spawnUnitName);
        if (_killAllChildAtDeath)
            unit.healthController.OnDead.Add(OnParentDead);
    }

    /// <summary>The pause runs whether or not somebody comes.</summary>
    public override void UpdateSkill()
    {
        cdTime += Time.Delta;
        if (cdTime <= cullDownTime)
            return;
        cdTime = 0;
        OnActivateSkill();
    }

    public override void OnActivateSkill()
    {
        if (unit.Alive && IsEnemyInAttackDistance())
            Generate();
    }

    public override void OnDeactivateSkill() { }

    /// <summary>She breeds anew in each life.</summary>
    protected override void OnDisabled()
    {
        RemoveAllChildren();
        cdTime = 0;
    }

    protected override void OnDestroyed() => RemoveAllChildren();

    private bool IsEnemyInAttackDistance()
    {
        if (GetComponent<SearchEnemy>() is not { } search)
            return false;
        foreach (var enemy in search.enemyList)
            if (Vector3.Distance(enemy.Transform.Position, Transform.Position) < _activateDistance)
                return true;
        return false;
    }

    private void Generate()
    {
        if (_spawner is null)
            return;
        var bearing = Chance.Range(0f, 360f) * Turn.ToRadians;
        var distance = Chance.Range(_spawnRadMin, _spawnRadMax);
        var rotation = Turn.FromAngles(0, Chance.Range(0f, 360f), 0);
        var place = Transform.Position + distance * new Vector3(MathF.Sin(bearing), 0, MathF.Cos(bearing));
        if (_spawner.GenerateUnit(place, rotation).GetComponent<Unit>() is { } child)
            AddChild(child);
    }

    /// <summary>Who makes room for a new one goes without a kill, or the player would be paid for waiting.</summary>
    private void AddChild(Unit child)
    {
        child.onUnitKilled.Add(ForgetChild);
        _spawnedUnitsList.RemoveAll(static known => !known.Exists());
        _spawnedUnitsList.Add(child);
        if (_spawnedUnitsList.Count > _spawnedUnitsMaxCount)
            RemoveChild(_spawnedUnitsList[0]);
    }

    private void ForgetChild(Unit child) => _spawnedUnitsList.Remove(child);

    private void RemoveChild(Unit child)
    {
        _spawnedUnitsList.Remove(child);
        if (child.Exists())
            unit.KillChildUnit(child.GameObject);
    }

    private void RemoveAllChildren()
    {
        while (_spawnedUnitsList.Count > 0)
            RemoveChild(_spawnedUnitsList[^1]);
    }

    private void OnParentDead(DamageImpact? impact)
    {
        foreach (var child in _spawnedUnitsList.ToArray())
            if (child.Exists() && child.scriptRoot.GetComponent<Death>() is { } death)
                death.FinishHim();
            else
                RemoveChild(child);
    }
}
