using Korvath;

namespace UniUnit;

/// <summary>Builds the unit on its object without being asked, and takes it away when it is dead: no pool waits for it.
/// One that nobody has sent anywhere stands up where it is.</summary>
public class BornUnit : Component
{
    public AbstractUnitData unitData;

    private Unit _unit;

    /// <summary>Awake, unless whoever called it wants it to sleep.</summary>
    protected override void OnCreated()
    {
        _unit = GetComponent<Unit>()!;
        _unit.Awaken();
    }

    protected override void OnStarted()
    {
        _unit.onUnitDead.Add(Remove);
        if (!_unit.unitState.active)
            _unit.Activate(Transform.Position, Transform.Rotation, awakenedByDefault: true);
        _unit.Init(unitData, fastSpawn: false);
    }

    private void Remove(Unit dead) => Destroy(GameObject);
}
