namespace Korvath;

/// <summary>The hall of the roguelike mode: runs, pumping, tournaments.</summary>
public partial class RoguelikeModeWindow : AbstractDialog
{
    public void Init(int indexPanel) { }
}
