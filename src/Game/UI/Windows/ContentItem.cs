namespace Korvath;

/// <summary>One row of a list window.</summary>
public class ContentItem : Component
{
    public Image sprite;
    public Text text;
    [OnSameElement] public Image bg;

    private SpriteLoad? _load;

    public void Init(int index, ItemFromList item)
    {
        text.Content = item.text;
        if (index % 2 == 1)
            bg.Colour = Vector4.Zero;
        _load?.Release();
        _load = Sprite.Load(item.spriteName);
        _load.Completed += load => sprite.Sprite = load.Sprite;
    }

    protected override void OnDestroyed() => _load?.Release();
}

/// <summary>What one row shows.</summary>
public class ItemFromList
{
    [SpriteKey] public string spriteName = "";
    public string text = "";
}
