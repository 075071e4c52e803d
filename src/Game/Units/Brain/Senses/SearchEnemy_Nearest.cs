namespace UniUnit;

/// <summary>Prefers whoever is nearest.</summary>
public class SearchEnemy_Nearest : SearchEnemy
{
    public override List<GameObject> GetEnemySortedList()
    {
        var found = FindEnemies();
        for (var i = 0; i < found.Count; i++)
            for (var j = i + 1; j < found.Count; j++)
                if (DistanceTo(found[i]) > DistanceTo(found[j]))
                    (found[i], found[j]) = (found[j], found[i]);
        return found;
    }

    private float DistanceTo(GameObject enemy) => Vector3.DistanceSquared(enemy.Transform.Position, unit.Transform.Position);
}
