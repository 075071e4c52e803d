using Engine.Navigation;
using Engine.Physics;

namespace Korvath;

/// <summary>Leads the player to places: a mark stands at the next turn of his way, and goes on when he does.</summary>
public partial class PathIndicator : Singleton<PathIndicator>
{
    private const float SampleDistance = 3;

    /// <summary>So many looks long a place may be hidden until he is led around what hides it.</summary>
    private const int LooksInPassing = 4;

    /// <summary>Metres from a mark to the frame of the ring or gate in which it stands.</summary>
    private const float OwnFrame = 3;

    /// <summary>Metres from a mark in a doorway along the wall around it.</summary>
    private const float OwnWall = 2;

    /// <summary>Seconds from one look at the ways to the next.</summary>
    public float timeUpdate = 0.2f;

    /// <summary>Metres between the ground and a mark.</summary>
    public float offsetHeight = 1.5f;

    /// <summary>Its layers hide a place from the player.</summary>
    public TricksData tricksData;

    private readonly List<Indicator> indicators = [];

    /// <summary>No way leads there from where he stands now, on a crate, say, or in the gate already: they get their mark when he goes on.</summary>
    private readonly List<(Vector3 Target, int Id)> _waiting = [];
    private readonly NavigationPath _way = new();
    private readonly List<Vector3> _corners = [];
    private Pace _updates;

    public static float OffsetHeight => Instance?.offsetHeight ?? 0;

    public static void CreateIndicator(Vector3 target, int indicatorId) => Instance?.Create(target, indicatorId);

    public static bool LeadsTo(Vector3 target) => Instance?.indicators.Exists(item => item.FinishPoint == target) == true;

    /// <summary>The player isn't there yet and could walk there.</summary>
    public static bool HasWay(Vector3 target) => GetPath(target).Count > 1;

    /// <summary>The place must be exactly the one that was asked for.</summary>
    public static void RemoveIndicator(Vector3 target)
    {
        if (Instance is not { } ways)
            return;
        ways._waiting.RemoveAll(item => item.Target == target);
        if (ways.indicators.FindIndex(item => item.FinishPoint == target) is not (>= 0 and var place))
            return;
        ways.indicators[place].Remove();
        ways.indicators.RemoveAt(place);
    }

    public static void RemoveAllIndicators()
    {
        if (Instance is not { } ways)
            return;
        ways.indicators.ForEach(static item => item.Remove());
        ways.indicators.Clear();
        ways._waiting.Clear();
    }

    /// <summary>The way from the player to a place, without what needs no turn. The list is used again for the next way.</summary>
    public static List<Vector3> GetPath(Vector3 target)
    {
        var corners = GetDefoultPath(target);
        PathShape.Simplify(corners);
        if (corners.Count > 1 && Instance is { } ways)
            ways.LookAhead(corners, GetSamplePosition(target));
        return corners;
    }

    /// <summary>The same way with all its corners.</summary>
    public static List<Vector3> GetDefoultPath(Vector3 target)
    {
        if (Instance is not { } ways)
            return [];
        ways._corners.Clear();
        if (PlayerHealthController.Instance.OrNone() is { } player
            && Navigation.FindPath(GetSamplePosition(player.Transform.Position), GetSamplePosition(target), ways._way))
            ways._corners.AddRange(ways._way.Corners);
        return ways._corners;
    }

    /// <summary>Where one would stand to be there.</summary>
    public static Vector3 GetSamplePosition(Vector3 point) =>
        Navigation.FindPlace(point, SampleDistance, out var place) || Navigation.FindEdge(point, out place) ? place : point;

    protected override void OnUpdate()
    {
        MarkWhatComesInSight();
        if (indicators.Count + _waiting.Count == 0 || !_updates.IsDue(timeUpdate))
            return;
        foreach (var item in indicators)
            if (GetPath(item.FinishPoint) is { Count: > 1 } corners)
                item.Follow(corners[1], isGoal: corners.Count == 2);
        for (var i = _waiting.Count - 1; i >= 0; i--)
            if (Show(_waiting[i].Target, _waiting[i].Id))
                _waiting.RemoveAt(i);
    }

    /// <summary>At once: who runs round a corner sees the gate, and the mark must not point elsewhere.</summary>
    private void MarkWhatComesInSight()
    {
        foreach (var item in indicators)
            if (!item.IsAtGoal && GetSamplePosition(item.FinishPoint) is var goal && IsSeen(goal))
                item.Follow(goal, isGoal: true);
    }

    private void Create(Vector3 target, int indicatorId)
    {
        if (!LeadsTo(target) && !_waiting.Contains((target, indicatorId)) && !Show(target, indicatorId))
            _waiting.Add((target, indicatorId));
    }

    private bool Show(Vector3 target, int indicatorId)
    {
        if (GetPath(target) is not { Count: > 1 } corners)
            return false;
        indicators.Add(new Indicator(corners[1], target, indicatorId));
        return true;
    }

    /// <summary>What he sees he can walk to without being led around corners.</summary>
    private void LookAhead(List<Vector3> corners, Vector3 goal)
    {
        if (IsSeen(goal))
        {
            corners.RemoveRange(1, corners.Count - 2);
            corners[1] = goal;
        }
        else if (corners.Count > 2 && Vector3.Distance(corners[0], corners[1]) <= PathShape.Close)
            corners.RemoveAt(1);
        if (!IsSeen(corners[1]) && FindTurn() is { } turn && turn != corners[1])
            corners.Insert(1, turn);
    }

    /// <summary>The last turn that he sees, or the next one behind a door. A slight turn has been taken out of the way,
    /// and the mark would shine through the wall beside the door.</summary>
    private Vector3? FindTurn()
    {
        Vector3? next = null;
        for (var i = 1; i < _way.Corners.Count; i++)
            if (Vector3.Distance(_way.Corners[i], _way.Corners[0]) > PathShape.Close && (next is null || IsSeen(_way.Corners[i])))
                next = _way.Corners[i];
        return next;
    }

    /// <summary>Where its mark would stand, or above: the ground there lies below a threshold or behind a railing.</summary>
    private bool IsSeen(Vector3 goal)
    {
        if (FP_CameraLook.Instance.OrNone()?.PlayerHead is not { } head)
            return false;
        var mark = goal + Vector3.UnitY * offsetHeight;
        return IsInSight(head.Position, mark) || IsInSight(head.Position, mark + Vector3.UnitY);
    }

    private bool IsInSight(Vector3 eye, Vector3 mark) =>
        !Physics.Ray(eye, mark - eye, out var hit, Vector3.Distance(eye, mark), tricksData.layerMask) || IsOwnFrame(hit, mark);

    /// <summary>Seen from its side, a ring hides its own middle, and so does a doorway from along its wall: the mark pointed past them.</summary>
    private static bool IsOwnFrame(in RayHit hit, Vector3 mark)
    {
        var distance = Vector3.Distance(hit.Point, mark);
        return distance < OwnFrame && hit.GameObject.GetComponentAbove<AbstractDoorItem>() is not null
            || distance < OwnWall && IsInDoorway(mark);
    }

    private static bool IsInDoorway(Vector3 mark) =>
        PlankPlace.all.Exists(place => Vector3.Distance(place.Transform.Position with { Y = mark.Y }, mark) < 0.5f);

    /// <summary>A way that is shown.</summary>
    public class Indicator
    {
        private readonly Transform transform;
        private int _hiddenLooks;

        public Indicator(Vector3 currentPoint, Vector3 finishPoint, int indicatorId)
        {
            (CurrentPoint, FinishPoint, Id) = (currentPoint, finishPoint, indicatorId);
            transform = new GameObject("WayMark").Copy(currentPoint + Vector3.UnitY * OffsetHeight, Quaternion.Identity).Transform;
            OffScreenIndicator.Instance.OrNone()?.AddIndicator(transform, indicatorId);
        }

        /// <summary>The turn of the way at which the mark stands.</summary>
        public Vector3 CurrentPoint { get; private set; }

        public Vector3 FinishPoint { get; }

        public bool IsAtGoal { get; private set; }

        public int Id { get; }

        /// <summary>Goes on to the next turn, and to the goal once it is seen. A post or a crystal that hides it in passing doesn't call the mark away.</summary>
        public void Follow(Vector3 point, bool isGoal)
        {
            _hiddenLooks = IsAtGoal && !isGoal ? _hiddenLooks + 1 : 0;
            if (_hiddenLooks is > 0 and < LooksInPassing)
                return;
            IsAtGoal = isGoal;
            if (point != CurrentPoint)
                UpdateIndicator(point);
        }

        public void UpdateIndicator(Vector3 point)
        {
            CurrentPoint = point;
            transform.Position = point + Vector3.UnitY * OffsetHeight;
        }

        public void Remove()
        {
            OffScreenIndicator.Instance.OrNone()?.RemoveIndicator(transform);
            Destroy(transform.OrNone()?.GameObject);
        }
    }
}
