using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Lists what a unit could attack. The brain asks it; it is never activated.</summary>
public abstract class SearchEnemy : Skill
{
    private const string Door = "Door";
    private const float RoomSize = 12;

    private readonly List<GameObject> _found = [];
    private Damageable _damageable;
    private PlankZombie? currentPlank;

    /// <summary>The unit stands in a doorway.</summary>
    public bool inDoorTrigger { get; set; }

    /// <summary>Everybody of another side, in no order. The list is used again at the next search.</summary>
    public List<GameObject> enemyList => FindEnemies();

    /// <summary>The same, best first.</summary>
    public abstract List<GameObject> GetEnemySortedList();

    public override void OnActivateSkill() { }

    public override void OnDeactivateSkill() { }

    protected List<GameObject> FindEnemies()
    {
        _found.Clear();
        foreach (var receiver in Damageable.All)
            if (receiver.Side != Damageable.UnitSide.Object && receiver.IsEnemy(_damageable) && receiver is not PlankZombie)
                _found.Add(receiver.GameObject);
        if (!currentPlank.Exists())
            inDoorTrigger = false;
        else if (inDoorTrigger && currentPlank.plankPlace.hasPlank && !_found.Exists(IsInSameRoom))
            _found.Insert(0, currentPlank.GameObject);
        return _found;
    }

    protected override void OnCreated() => _damageable = GetComponentAbove<Damageable>(withHidden: true)!;

    protected override void OnEntered(Collider other)
    {
        if (other.GameObject.Tag != Door)
            return;
        inDoorTrigger = true;
        currentPlank = other.Transform.Parent?.GameObject.GetComponentBelow<PlankZombie>();
    }

    protected override void OnLeft(Collider other)
    {
        if (other.GameObject.Tag == Door)
            LeaveDoor();
    }

    /// <summary>One who dies in a doorway doesn't hunt its plank in the next life.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        LeaveDoor();
    }

    /// <summary>Planks keep nobody from an enemy who stands on the side from which they were nailed, if he is in there himself.</summary>
    private bool IsInSameRoom(GameObject enemy)
    {
        var here = unit.Transform.Position;
        return IsInside(here) && IsInside(enemy.Transform.Position) && Vector3.Distance(here, enemy.Transform.Position) < RoomSize;
    }

    private bool IsInside(Vector3 point)
    {
        var doorway = currentPlank!.plankPlace.Transform;
        return Vector3.Dot(point - doorway.Position, doorway.Forward) > 0;
    }

    private void LeaveDoor()
    {
        inDoorTrigger = false;
        currentPlank = null;
    }
}
