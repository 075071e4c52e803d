namespace Korvath;

/// <summary>An assistant who explains the next step and points at it.</summary>
public partial class TutorialWindow : AbstractDialog
{
    public void Init(TutorialWindowParams tutorialWindowParams) { }
}
