using Engine.Rendering;

namespace Korvath;

/// <summary>Gives each life the next shape in which the figure comes, so that neighbours differ. A unit that the player is to recognise keeps its own.</summary>
public class ChangingForm : Component
{
    /// <summary>The shape of a figure that is no unit; -1 changes.</summary>
    public int choice = -1;

    private static int _next;

    protected override void OnEnabled()
    {
        var known = GetComponentAbove<Unit>(withHidden: true)?.look?.form ?? choice;
        GetComponent<FigureRenderer>()?.ShowForm(known < 0 ? _next++ : known);
    }
}
