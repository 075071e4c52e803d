namespace Korvath;

/// <summary>Lists what each key does, or each button of the gamepad. What the player hasn't been shown yet stands there pale.</summary>
public class KeysWindow : AbstractDialog
{
    /// <summary>What waits for the end of the first lessons.</summary>
    public List<AlphaGroup> laterRows = [];
    public AlphaGroup passRow;

    protected override void OnStarted()
    {
        foreach (var row in laterRows)
            Show(row, TutorialManager.isBasicTutorialsCompleted);
        Show(passRow, TutorialManager.isBattlePassTutorialCompleted);
    }

    private static void Show(AlphaGroup row, bool isKnown) => row.Alpha = isKnown ? 1 : ButtonItemCG.PaleAlpha;
}
