namespace Korvath;

/// <summary>Tells a grade by as many coins.</summary>
public class RarityLevelItem
{
    public List<GameObject> coins = [];

    /// <summary>Grades count from 1; 0 looks like 1.</summary>
    public void SetView(int grade)
    {
        for (var i = 0; i < coins.Count; i++)
            coins[i].SetActive(i < Math.Max(1, grade));
    }
}
