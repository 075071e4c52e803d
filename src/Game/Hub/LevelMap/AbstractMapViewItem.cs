namespace Korvath;

/// <summary>A card that stands for a level.</summary>
public abstract class AbstractMapViewItem : Component
{
    /// <summary>It is the one in the middle.</summary>
    [RunTime] public bool _selected;

    [RunTime] public LocationDataContainer locationContainer = null!;

    public RectTransform rectTransform => this.Rect;

    public void SetState(bool selected) => _selected = selected;

    public abstract void Init(LocationDataContainer locationContainer);

    public abstract void UpdateView();
}
