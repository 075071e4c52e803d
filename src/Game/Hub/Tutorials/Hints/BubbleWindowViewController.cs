namespace Korvath;

/// <summary>The small bubble. Its speaker stands on the side away from the element and looks at it.</summary>
public class BubbleWindowViewController : AbstractViewController
{
    public Transform assistantRoot;
    public Transform text;

    public void SetFlip(bool flipped)
    {
        assistantRoot.LocalScale = new Vector3(flipped ? -1 : 1, 1, 1);
        text.SiblingIndex = flipped ? 0 : text.Parent!.ChildCount - 1;
    }

    public void ShowWindow(bool show)
    {
        if (show)
            Show();
        else
            Hide();
    }
}
