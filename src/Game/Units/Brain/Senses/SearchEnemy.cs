using Engine.Navigation;
using Engine.Physics;
using Korvath;

namespace UniUnit;

/// <summary>Lists what a unit could attack. The brain asks it; it is never activated.</summary>
public abstract class SearchEnemy : Skill
{
    private const string Door = "Door";

    /// <summary>Metres: who has farther to go from the planks doesn't stand behind them.</summary>
    private const float RoomSize = 12;

    /// <summary>Metres that one rather walks round than break planks.</summary>
    private const float Detour = 4;

    /// <summary>From the middle of a doorway to where one stands free of its planks.</summary>
    private const float Threshold = 1.5f;

    private readonly List<GameObject> _found = [];
    private readonly NavigationPath _path = new();
    private Damageable _damageable;
    private PlankZombie? currentPlank;

    /// <summary>The unit stands in a doorway.</summary>
    public bool inDoorTrigger { get; set; }

    /// <summary>Everybody of another side, in no order. The list is used again at the next search.</summary>
    public List<GameObject> enemyList => FindEnemies();

    /// <summary>The same, best first.</summary>
    public abstract List<GameObject> GetEnemySortedList();

    /// <summary>Whom it reaches as things are; none if it would rather break the planks before it, since somebody stands behind them, or since there is no other way.</summary>
    public GameObject? FindBesidePlanks()
    {
        if (!currentPlank!.plankPlace.IsBarred)
            return null; // the first one flies, and the way that is still open leads through it
        GameObject? free = null;
        foreach (var enemy in _found)
        {
            if (enemy == currentPlank.GameObject)
                continue;
            var isOpen = unit.agent.FindPath(enemy.Transform.Position, _path) && _path.Status == PathStatus.Complete;
            if (IsBehindPlanks(enemy, isOpen ? _path.Length : float.PositiveInfinity))
                return null;
            if (isOpen)
                free ??= enemy;
        }
        return free;
    }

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

    private bool IsBehindPlanks(GameObject enemy, float wayRound)
    {
        var doorway = currentPlank!.plankPlace.Transform;
        var beyond = doorway.Forward * (Vector3.Dot(unit.Transform.Position - doorway.Position, doorway.Forward) > 0 ? -Threshold : Threshold);
        return Navigation.FindPath(doorway.Position + beyond, enemy.Transform.Position, _path) && _path.Status == PathStatus.Complete
            && _path.Length < RoomSize && _path.Length + Detour < wayRound;
    }

    private void LeaveDoor()
    {
        inDoorTrigger = false;
        currentPlank = null;
    }
}
