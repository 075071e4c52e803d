namespace Korvath;

/// <summary>A tab of a category bar.</summary>
public class CategoryButtonViewItem : Component
{
    public BindableEvent<int> onCategorySelected = new();
    public int categoryID;
    [OnSameElement] public Button button;
    public SelectableImage substrate = new();
    [Optional] public Text nameText;
    [Optional] public GameObject notification;
    [Optional] public AlphaGroup canvasGroup;
    [Optional] public GameObject locked;

    public void SetState(bool selected)
    {
        substrate.SetSprite(selected);
        SetAlpha(selected ? 1 : ButtonItemCG.PaleAlpha);
    }

    public void SetState(bool selected, string spriteName) => substrate.SetSprite(selected, spriteName);

    public void SetStateNotification(bool show) => notification.OrNone()?.SetActive(show);

    public void SetLocked(bool isLocked)
    {
        locked.OrNone()?.SetActive(isLocked);
        button.Enabled = !isLocked;
        SetAlpha(ButtonItemCG.PaleAlpha);
    }

    public void SetName(string categoryName)
    {
        if (nameText.Exists())
            nameText.Content = categoryName;
    }

    protected override void OnStarted() => button.Clicked.Add(Select);

    private void Select()
    {
        onCategorySelected.Raise(categoryID);
        SetStateNotification(false);
    }

    private void SetAlpha(float alpha)
    {
        if (canvasGroup.Exists())
            canvasGroup.Alpha = alpha;
    }
}
