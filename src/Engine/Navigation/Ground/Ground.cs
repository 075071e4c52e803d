using Engine.Scenes;

namespace Engine.Navigation;

/// <summary>Where one kind of agent can walk: its floors, the room that obstacles leave on them, and their regions.</summary>
internal sealed class Ground
{
    /// <summary>Metres by which agents may come nearer to walls than their radius: the grid's edges are steps, their way is smooth.</summary>
    public const float Tolerance = 0.1f;

    /// <summary>Metres of room that an agent may lose along a wall, but only once, or it slides into ever narrower gaps.</summary>
    private const float Slack = 0.02f;

    private readonly float[] _room;

    /// <summary>Takes its time: call it in the background.</summary>
    public Ground(NavigationMesh mesh, AgentType type)
    {
        Mesh = mesh;
        Type = type;
        Floors = FloorBuilder.Build(mesh.Solids, type);
        _room = (float[])Floors.Edge.Clone();
        Regions = new RegionMap(Floors, _room, type.radius);
        Places = new PlaceFinder(Floors, Regions);
        Islands = new IslandMap(this);
    }

    public NavigationMesh Mesh { get; }

    public AgentType Type { get; }

    public bool IsShown => Mesh.IsActiveAndEnabled;

    public FloorGrid Floors { get; }

    public RegionMap Regions { get; }

    public PlaceFinder Places { get; }

    public IslandMap Islands { get; }

    public List<GroundLink> Links { get; } = [];

    /// <summary>Those that stood when it was built; none until then.</summary>
    public List<ObstacleBox>? Obstacles { get; set; }

    /// <summary>Grows with each change, so that agents know when to look for a new way.</summary>
    public int Version { get; set; }

    /// <summary>Measures the room anew around a box that has come or gone.</summary>
    public void Refresh(in Box changed, List<ObstacleBox> obstacles)
    {
        var reach = Type.radius + 3 * FloorGrid.Cell;
        var fromX = Math.Max(0, Floors.CellX(changed.Min.X - reach));
        var toX = Math.Min(Floors.Width - 1, Floors.CellX(changed.Max.X + reach));
        var fromZ = Math.Max(0, Floors.CellZ(changed.Min.Z - reach));
        var toZ = Math.Min(Floors.Depth - 1, Floors.CellZ(changed.Max.Z + reach));
        if (fromX > toX || fromZ > toZ)
            return;

        for (var z = fromZ; z <= toZ; z++)
        {
            var row = z * Floors.Width;
            for (var floor = Floors.First[row + fromX]; floor < Floors.First[row + toX + 1]; floor++)
                _room[floor] = MeasureRoom(floor, obstacles);
        }
        Regions.Rebuild(fromX, fromZ, toX, toZ);
        Version++;
    }

    private float MeasureRoom(int floor, List<ObstacleBox> obstacles)
    {
        var room = Floors.Edge[floor];
        var place = Floors.Middle(floor);
        foreach (var box in obstacles)
            if (box.Bounds.Max.Y > place.Y && box.Bounds.Min.Y < place.Y + Type.height)
                room = Math.Min(room, box.Distance(place));
        return room;
    }

    /// <summary>Whether one can walk straight from a floor to a point.</summary>
    public bool Sees(int floor, Vector3 from, Vector3 to) =>
        Follow(floor, from, to) is >= 0 and var end && MathF.Abs(Floors.Height[end] - to.Y) < 0.5f;

    /// <summary>Follows a straight line over the floors to the one where it ends; none if a wall, a drop or an obstacle is in the way.</summary>
    public int Follow(int floor, Vector3 from, Vector3 to)
    {
        const float cell = FloorGrid.Cell;
        var least = Math.Min(_room[floor], Type.radius - Tolerance * 0.8f);
        int x = Floors.CellX(from.X), z = Floors.CellZ(from.Z);
        int stepsX = Floors.CellX(to.X) - x, stepsZ = Floors.CellZ(to.Z) - z;
        var (sideX, sideZ) = (stepsX > 0 ? 0 : 2, stepsZ > 0 ? 1 : 3);
        var way = to - from;

        // The share of the way at which the line crosses into the next column, sideways and ahead.
        var (paceX, paceZ) = (cell / MathF.Abs(way.X), cell / MathF.Abs(way.Z));
        var nextX = stepsX == 0 ? float.PositiveInfinity : (Floors.Corner.X + (stepsX > 0 ? x + 1 : x) * cell - from.X) / way.X;
        var nextZ = stepsZ == 0 ? float.PositiveInfinity : (Floors.Corner.Y + (stepsZ > 0 ? z + 1 : z) * cell - from.Z) / way.Z;
        for (var left = Math.Abs(stepsX) + Math.Abs(stepsZ); left > 0; left--)
        {
            var isSideways = nextX < nextZ;
            floor = Floors.Next[floor * 4 + (isSideways ? sideX : sideZ)];
            if (floor < 0 || _room[floor] < least)
                return FloorGrid.None;
            if (isSideways)
                nextX += paceX;
            else
                nextZ += paceZ;
        }
        return floor;
    }

    /// <summary>The height of the ground under a point, smooth over steps.</summary>
    public float HeightAt(int floor, Vector3 point)
    {
        var corner = Around(floor, point);
        var here = Floors.Height[floor];
        return corner.Blend(here, Height(corner.Sideways, here), Height(corner.Ahead, here), Height(corner.Across, here));
    }

    /// <summary>Moves a point over the floors; walls, drops and obstacles let it slide along.</summary>
    /// <param name="tolerance">Metres that it may come nearer to walls than its radius.</param>
    public int Slide(int floor, ref Vector3 position, Vector3 way, float tolerance)
    {
        way.Y = 0;
        var parts = (int)(way.Length() / (FloorGrid.Cell * 0.8f)) + 1;
        for (var i = 0; i < parts; i++)
            floor = SlideShort(floor, ref position, way / parts, Type.radius - tolerance);
        position.Y = HeightAt(floor, position);
        return floor;
    }

    private int SlideShort(int floor, ref Vector3 position, Vector3 way, float room)
    {
        var here = RoomAt(floor, position, out _);
        var wanted = Math.Min(here + Slack, room);
        var goal = position + way;
        var next = Floors.Beside(floor, goal);
        if (next >= 0 && RoomAt(next, goal, out var inwards) is var found && found < wanted && inwards.LengthSquared() > 0.01f)
        {
            goal += inwards * ((wanted - found) / inwards.LengthSquared());
            next = Floors.Beside(floor, goal);
        }
        if (next < 0 || RoomAt(next, goal, out _) < Math.Min(here, room - Slack))
            return floor;
        position = goal;
        return next;
    }

    /// <summary>The distance from a point to the nearest edge and the direction in which it grows.</summary>
    private float RoomAt(int floor, Vector3 point, out Vector3 inwards)
    {
        var corner = Around(floor, point);
        float here = _room[floor], sideways = Room(corner.Sideways), ahead = Room(corner.Ahead), across = Room(corner.Across);
        inwards = new Vector3(
            corner.SignX * float.Lerp(sideways - here, across - ahead, corner.ShareZ), 0,
            corner.SignZ * float.Lerp(ahead - here, across - sideways, corner.ShareX)) / FloorGrid.Cell;
        return corner.Blend(here, sideways, ahead, across);
    }

    private float Room(int floor) => floor < 0 ? 0 : _room[floor];

    private float Height(int floor, float otherwise) => floor < 0 ? otherwise : Floors.Height[floor];

    /// <summary>The three neighbours whose middles, with the floor's own, surround a point.</summary>
    private Surrounding Around(int floor, Vector3 point)
    {
        var middle = Floors.Middle(floor);
        float x = (point.X - middle.X) / FloorGrid.Cell, z = (point.Z - middle.Z) / FloorGrid.Cell;
        int sideX = x >= 0 ? 0 : 2, sideZ = z >= 0 ? 1 : 3;
        var sideways = Floors.Next[floor * 4 + sideX];
        var ahead = Floors.Next[floor * 4 + sideZ];
        var across = sideways >= 0 ? Floors.Next[sideways * 4 + sideZ] : ahead >= 0 ? Floors.Next[ahead * 4 + sideX] : FloorGrid.None;
        return new Surrounding(sideways, ahead, across, Math.Min(1, MathF.Abs(x)), Math.Min(1, MathF.Abs(z)), x >= 0 ? 1 : -1, z >= 0 ? 1 : -1);
    }

    private readonly record struct Surrounding(int Sideways, int Ahead, int Across, float ShareX, float ShareZ, int SignX, int SignZ)
    {
        public float Blend(float here, float sideways, float ahead, float across) =>
            float.Lerp(float.Lerp(here, sideways, ShareX), float.Lerp(ahead, across, ShareX), ShareZ);
    }
}

/// <summary>A jump link whose ends stand on the mesh.</summary>
internal readonly record struct GroundLink(JumpLink Link, NavigationArea Area, Place From, Place To);
