namespace Korvath;

/// <summary>The page that a tab opens.</summary>
public abstract class AbstractCategoryMenu : Component
{
    public virtual void OnShow()
    {
        GameObject.SetActive(true);
        UpdateView();
    }

    public virtual void OnHide() => GameObject.SetActive(false);

    /// <summary>Shows or hides the badge on the page's tab.</summary>
    public abstract void UpdateNotification(CategoryButtonViewItem button);

    public abstract void UpdateView();
}
