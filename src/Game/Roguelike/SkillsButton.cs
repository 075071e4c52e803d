namespace Korvath;

/// <summary>Opens the statistics of a run.</summary>
public partial class SkillsButton : Component
{
    public void Show() => GameObject.SetActive(true);

    public void Hide() => GameObject.SetActive(false);
}
