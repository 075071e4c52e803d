using Korvath;

namespace UI;

/// <summary>The button of the ultimate with its charge.</summary>
public partial class UltaButton : Component
{
    [Optional] public CanvasGroupView view;

    public void Show() => view.OrNone()?.Show();

    public void Hide() => view.OrNone()?.Hide();
}
