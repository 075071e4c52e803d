namespace Korvath;

/// <summary>Shows the levels of the battle pass that new experience has brought.</summary>
public partial class BattlePassResultWindow : AbstractDialog
{
    public void Init(int addExperience) { }
}
