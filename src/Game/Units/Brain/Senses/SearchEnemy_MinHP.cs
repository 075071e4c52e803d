namespace UniUnit;

/// <summary>Spare: all units search by <see cref="SearchEnemy_Nearest"/>. Takes them as they come, the plank of its doorway first.</summary>
public class SearchEnemy_MinHP : SearchEnemy
{
    public override List<GameObject> GetEnemySortedList() => FindEnemies();
}
