namespace Korvath;

/// <summary>Draws the borders of every target in which the aim aids catch.</summary>
public class ObjectProjectionDrawer : Component
{
    /// <summary>The three frames of each target.</summary>
    public Rows<ObjectProjectionItem> donorItem = new();

    public bool showAimAssistantGraphics;
    public bool showAutoshootGraphics;

    public static ObjectProjectionDrawer? Instance => SceneInstance<ObjectProjectionDrawer>.Get();

    protected override void OnLateUpdate()
    {
        var isShown = showAimAssistantGraphics || showAutoshootGraphics;
        if (isShown || donorItem.Count > 0)
            donorItem.Show(isShown ? AimTargetObject.all.Count : 0, Draw);
    }

    private void Draw(ObjectProjectionItem item, int place) =>
        item.Draw(AimTargetObject.all[place].canvasItem, showAimAssistantGraphics, showAutoshootGraphics);
}
