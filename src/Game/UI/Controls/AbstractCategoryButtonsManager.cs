namespace Korvath;

/// <summary>A bar of tabs. <see cref="Init"/> adds one for each category.</summary>
public abstract class AbstractCategoryButtonsManager : Component
{
    public Rows<CategoryButtonViewItem> buttonsList;

    /// <summary>The selected category.</summary>
    public int targetId = 1;

    /// <summary>The tabs' click.</summary>
    public void OnCategorySelected(int id) => OnCategorySelected(id, false);

    public virtual void SelectButton(int id)
    {
        foreach (var button in buttonsList)
            button.SetState(button.categoryID == id);
        targetId = id;
    }

    /// <summary>Selects the next tab that can be opened, if there is one.</summary>
    public void Step(int way)
    {
        var next = buttonsList.TakeWhile(button => button.categoryID != targetId).Count() + way;
        while (next >= 0 && next < buttonsList.Count && !buttonsList[next].button.IsUsable)
            next += way;
        if (next >= 0 && next < buttonsList.Count)
            buttonsList[next].button.Click();
    }

    protected abstract void Init();

    protected abstract void OnCategorySelected(int id, bool firstLoad);

    /// <summary>One more tab, behind the others.</summary>
    protected CategoryButtonViewItem AddButton(int id, string categoryName)
    {
        var button = buttonsList.Add();
        button.categoryID = id;
        button.SetName(categoryName);
        button.onCategorySelected.Add(OnCategorySelected);
        return button;
    }

    protected override void OnCreated() => Init();
}
