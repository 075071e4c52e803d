namespace Korvath;

/// <summary>A bar of tabs. <see cref="Init"/> copies the donor for each category.</summary>
public abstract class AbstractCategoryButtonsManager : Component
{
    /// <summary>The hidden pattern of a tab.</summary>
    public CategoryButtonViewItem donor;

    /// <summary>The selected category.</summary>
    public int targetId = 1;

    protected readonly List<CategoryButtonViewItem> _buttonsList = [];

    /// <summary>The tabs' click.</summary>
    public void OnCategorySelected(int id) => OnCategorySelected(id, false);

    public virtual void SelectButton(int id)
    {
        foreach (var button in _buttonsList)
            button.SetState(button.categoryID == id);
        targetId = id;
    }

    /// <summary>Selects the next tab that can be opened, if there is one.</summary>
    public void Step(int way)
    {
        var next = _buttonsList.FindIndex(button => button.categoryID == targetId) + way;
        while (next >= 0 && next < _buttonsList.Count && !_buttonsList[next].button.IsUsable)
            next += way;
        if (next >= 0 && next < _buttonsList.Count)
            _buttonsList[next].button.Click();
    }

    protected abstract void Init();

    protected abstract void OnCategorySelected(int id, bool firstLoad);

    /// <summary>One more tab, behind the others.</summary>
    protected CategoryButtonViewItem AddButton(int id, string categoryName)
    {
        var button = Copy(donor, donor.Transform.Parent);
        button.categoryID = id;
        button.SetName(categoryName);
        button.GameObject.SetActive(true);
        button.onCategorySelected.Add(OnCategorySelected);
        _buttonsList.Add(button);
        return button;
    }

    protected override void OnCreated() => Init();
}
