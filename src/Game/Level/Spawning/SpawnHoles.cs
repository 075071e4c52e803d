namespace Korvath;

/// <summary>Chooses where the units of a wave appear. Points side by side are one hole, whoever comes from them.</summary>
internal sealed class SpawnHoles(List<UnitSpawnPoint> points, int waveSize)
{
    private const float Width = 4;
    private const int Recent = 2;

    // Against the suitability of other points: the first still passes for better than a hidden one near by, the second only for better than under the player's eyes.
    private const float RankOfRecent = 2.5f;
    private const float RankOfSpent = 0.5f;

    /// <summary>Taken from a point's rank if somebody has just come there: equal ones go first.</summary>
    private const float Rest = 0.25f;

    private readonly List<Vector3> _arrivals = [];
    private int _next = Chance.Range(0, points.Count);

    /// <summary>Points are used in turn from a random one on, the better suited first. Nobody comes from where the last two came as long as another
    /// hidden place is left that isn't near the player, and no hole gives more than a third of a wave if there are others.</summary>
    public UnitSpawnPoint? Next(UnitType type)
    {
        var point = points.Skip(_next).Concat(points.Take(_next)).Where(point => point.Exists() && point.spawnUnitType == type).MaxBy(Rank);
        if (point is null)
            return null;
        _next = points.IndexOf(point) + 1;
        _arrivals.Add(point.GetPosition());
        return point;
    }

    private float Rank(UnitSpawnPoint point)
    {
        var (given, last) = (0, -1);
        for (var i = 0; i < _arrivals.Count; i++)
            if (Vector3.Distance(_arrivals[i], point.GetPosition()) < Width)
                (given, last) = (given + 1, i);
        if (given > 0 && given + 1 > waveSize / 3f)
            return Math.Min(point.Suitability, RankOfSpent);
        return last >= 0 && _arrivals.Count - last <= Recent ? Math.Min(point.Suitability, RankOfRecent) - Rest : point.Suitability;
    }
}
