using Engine.Rendering;

namespace Korvath;

/// <summary>Gives each life the next shape in which the figure comes, so that neighbours differ.</summary>
public class ChangingForm : Component
{
    private static int _next;

    protected override void OnEnabled() => GetComponent<FigureRenderer>()?.ShowForm(_next++);
}
