namespace Korvath;

/// <summary>Shows with stars how rare a skin is.</summary>
public class SkinGradeViewItem : Component
{
    /// <summary>Behind the stars.</summary>
    [Optional] public GameObject substrate;

    public List<GameObject> stars = [];

    /// <summary>A plain thing has no row of stars at all.</summary>
    public bool disableRoot;

    public void UpdateView(int skinGrade)
    {
        (disableRoot ? GameObject : substrate.OrNone())?.SetActive(skinGrade > 0);
        for (var i = 0; i < stars.Count; i++)
            stars[i].SetActive(i < skinGrade);
    }
}
