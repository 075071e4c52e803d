using Engine.Physics;

namespace Korvath;

/// <summary>The units of the wave around the player: how far they are, and who sees whom. Its entries are used again at every look.</summary>
internal class UnitZones
{
    /// <summary>Half the angle in which the player sees, in degrees.</summary>
    public const float ViewAngle = 60;
    private const float FarthestSight = 100;

    private readonly List<UnitsAndDist> _entries = [];

    /// <summary>In the order of the pool.</summary>
    public List<UnitsAndDist> All { get; } = [];

    /// <summary>Nearest first; at equal distance in the order of the pool.</summary>
    public List<UnitsAndDist> Near { get; } = [];

    public List<UnitsAndDist> Far { get; } = [];

    public void Clear()
    {
        All.Clear();
        Near.Clear();
        Far.Clear();
    }

    public void Sort(Vector3 player, Transform head, TricksData tuning)
    {
        Clear();
        if (SpawnManager.Instance.OrNone()?.waveActive.OrNone() is not { } pool)
            return;
        foreach (var unit in pool.GetUniList())
        {
            if (!unit.Exists())
                continue;
            var entry = NextEntry();
            entry.m_Unit = unit;
            entry.m_Distance = Vector3.Distance(player, unit.Transform.Position);
            entry.angle = Turn.Between(head.Forward, unit.Transform.Position - head.Position);
            entry.seePlayer = IsPlayerSeeEnemy(unit, entry.angle, head.Position, tuning) || IsEnemySeePlayer(unit, entry.angle, player, tuning);
            if (entry.m_Distance <= tuning.zoneRangeNearest)
                Insert(Near, entry);
            else if (entry.m_Distance <= tuning.zoneRangeFar)
                Insert(Far, entry);
        }
    }

    private UnitsAndDist NextEntry()
    {
        if (All.Count == _entries.Count)
            _entries.Add(new UnitsAndDist());
        var entry = _entries[All.Count];
        All.Add(entry);
        return entry;
    }

    private static void Insert(List<UnitsAndDist> zone, UnitsAndDist entry)
    {
        var place = zone.Count;
        while (place > 0 && zone[place - 1].m_Distance > entry.m_Distance)
            place--;
        zone.Insert(place, entry);
    }

    /// <summary>Two points of the unit's body have a free way to the player's eye.</summary>
    private static bool IsPlayerSeeEnemy(Unit unit, float angle, Vector3 eye, TricksData tuning)
    {
        if (angle > ViewAngle)
            return false;
        var (height, centre) = (0f, 0f);
        foreach (var collider in unit.unitAI.MainColliders)
        {
            height += GetHeight(collider);
            centre += GetCenterY(collider);
        }
        for (var third = 1; third <= 2; third++)
        {
            var from = unit.unitAI.Transform.Position + new Vector3(0, centre + height / 3 * third - height / 2, 0);
            if (Physics.Ray(from, eye - from, out var hit, FarthestSight, tuning.layerMaskPlayer) && hit.GameObject.Layer == GameLayers.Player)
                return true;
        }
        return false;
    }

    /// <summary>It stands outside the player's view, looks towards him and is near.</summary>
    private static bool IsEnemySeePlayer(Unit unit, float angle, Vector3 player, TricksData tuning)
    {
        var way = player - unit.Transform.Position;
        return angle >= ViewAngle && Vector3.Dot(way, unit.Transform.Forward) > 0.5f && way.Length() <= tuning.zoneRangeFar;
    }

    private static float GetHeight(Collider? collider) => collider.OrNone() switch
    {
        CapsuleCollider capsule => capsule.Height,
        SphereCollider sphere => sphere.Height,
        _ => 1,
    };

    private static float GetCenterY(Collider? collider) => collider.OrNone() is CapsuleCollider or SphereCollider ? collider!.Center.Y : 1;
}
