using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Lists what a unit could attack. The brain asks it; it is never activated.</summary>
public abstract class SearchEnemy : Skill
{
    private const string Door = "Door";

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
        if (!currentPlank.Exists())
            inDoorTrigger = false;
        else if (inDoorTrigger && currentPlank.plankPlace.hasPlank)
            _found.Add(currentPlank.GameObject);
        foreach (var receiver in Damageable.All)
            if (receiver.Side != Damageable.UnitSide.Object && receiver.IsEnemy(_damageable) && receiver is not PlankZombie)
                _found.Add(receiver.GameObject);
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

    private void LeaveDoor()
    {
        inDoorTrigger = false;
        currentPlank = null;
    }
}
