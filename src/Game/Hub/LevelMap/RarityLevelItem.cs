namespace Korvath;

/// <summary>Tells a grade by as many icons.</summary>
public class RarityLevelItem
{
    public List<GameObject> icons = [];

    /// <summary>Grades count from 1; 0 looks like 1.</summary>
    public void SetView(int grade)
    {
        for (var i = 0; i < icons.Count; i++)
            icons[i].SetActive(i < Math.Max(1, grade));
    }
}
