namespace Korvath;

/// <summary>One page of the tester's panel. It wires its controls when it first shows, and is refreshed at each showing.</summary>
public abstract class AbstractCheatMenu : Component
{
    public string nameMenu = "";

    public virtual void OnShow()
    {
        GameObject.SetActive(true);
        UpdateView();
    }

    public virtual void OnHide() => GameObject.SetActive(false);

    /// <summary>Brings the controls up to date with the game.</summary>
    public virtual void UpdateView() { }
}
