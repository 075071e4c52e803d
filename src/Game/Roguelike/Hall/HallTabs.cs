namespace Korvath;

/// <summary>The tabs of the hall.</summary>
public class HallTabs : AbstractCategoryButtonsManager
{
    public RoguelikeModeWindow window;

    /// <summary>In the order of the window's menus.</summary>
    [TextKey] public List<string> names = [];

    protected override void Init()
    {
        for (var i = 0; i < names.Count; i++)
            AddButton(i, Localization.Instance.GetTextByKey(names[i]) ?? "");
    }

    protected override void OnCategorySelected(int id, bool firstLoad) => window.ShowMenu(id);
}
