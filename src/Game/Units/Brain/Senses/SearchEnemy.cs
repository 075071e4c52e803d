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

    /// <summary>The same for the last few of a wave, who would beat at them for a minute while he searches for them.</summary>
    private const float Earshot = 4;

    /// <summary>Metres that one rather walks round than break planks.</summary>
    private const float Detour = 4;

    /// <summary>So many metres more for who has begun to break them, or he would run to and fro with whom he hunts.</summary>
    private const float Resolve = 3;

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
    /// <param name="isBreaking">It is already at them.</param>
    public GameObject? FindBesidePlanks(bool isBreaking)
    {
        if (!currentPlank!.plankPlace.IsBarred)
            return null; // the first plank is still flying to its place, and the way through the door is open
        GameObject? free = null;
        var resolve = isBreaking ? Resolve : 0;
        var room = (SpawnManager.Instance.OrNone() is { IsWaveEnding: true } ? Earshot : RoomSize) + resolve;
        foreach (var enemy in _found)
        {
            if (enemy == currentPlank.GameObject)
                continue;
            var isOpen = CanReach(enemy.Transform.Position);
            var farthest = isOpen ? Math.Min(room, _path.Length - Detour + resolve) : RoomSize;
            if (LeadsTo(enemy.Transform.Position, currentPlank.plankPlace) && _path.Length < farthest)
                return null;
            if (isOpen)
                free ??= enemy;
        }
        return free;
    }

    /// <summary>The planks that shut it out from somebody: those on the shortest way that it can go up to.</summary>
    public PlankPlace? FindPlanksBefore(Vector3 enemy)
    {
        PlankPlace? nearest = null;
        var shortest = float.PositiveInfinity;
        foreach (var place in PlankPlace.all)
        {
            var way = Vector3.Distance(unit.Transform.Position, place.Transform.Position) + Vector3.Distance(place.Transform.Position, enemy);
            if (way < shortest && place.IsBarred && CanReach(place.Before(unit.Transform.Position, Threshold)) && LeadsTo(enemy, place))
                (nearest, shortest) = (place, way);
        }
        return nearest;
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

    private bool CanReach(Vector3 point) => unit.agent.FindWholePath(point, _path);

    /// <summary>Somebody stands behind these planks, seen from here.</summary>
    private bool LeadsTo(Vector3 enemy, PlankPlace planks) =>
        Navigation.FindWholePath(planks.Before(unit.Transform.Position, -Threshold), enemy, _path);

    private void LeaveDoor()
    {
        inDoorTrigger = false;
        currentPlank = null;
    }
}
