using Korvath;

namespace UI;

/// <summary>Tells beside a reward what a bonus makes of it.</summary>
public partial class UnifiedAdButton : Component
{
    /// <summary>Shown and hidden as a whole.</summary>
    public GameObject root;

    [Optional] public Button button;
    [Optional] public Text caption;
    [Optional] public SelectableImage substrate = new();

    public void SetActive(bool active) => root.SetActive(active);

    /// <summary>The look of a bonus that waits, or of one that is spent.</summary>
    public void SetButtonState(bool active) => substrate.SetSprite(active);

    public void SetInteractable(bool isReady)
    {
        if (button.Exists())
            button.Interactable = isReady;
    }

    public void SetAdButtonText(string text)
    {
        if (caption.Exists())
            caption.Content = text;
    }
}
