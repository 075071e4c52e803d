namespace Korvath;

/// <summary>Lists what each key does, or each button of the gamepad. What does nothing where the player is, or hasn't been shown to him yet, stands there pale.</summary>
public class KeysWindow : AbstractDialog
{
    /// <summary>What isn't heard everywhere.</summary>
    public List<AlphaGroup> placeRows = [];
    /// <summary>What waits for the end of the first lessons, too.</summary>
    public List<AlphaGroup> laterRows = [];
    public AlphaGroup passRow;

    /// <summary>The pause of a run, shown in runs alone: elsewhere players would take it for the pause of any fight.</summary>
    public GameObject runRow;

    private static KeyPlace Here =>
        !GameplayManager.Instance.Exists() ? KeyPlace.Anywhere
        : GameplayManager.IsPlayerOnBase() ? KeyPlace.Home | KeyPlace.Offer
        : RoguelikeManager.IsRoguelikeNow ? KeyPlace.Run : KeyPlace.Fight;

    protected override void OnStarted()
    {
        runRow.SetActive((Here & KeyPlace.Run) != 0);
        foreach (var row in placeRows)
            Show(row, isKnown: true);
        foreach (var row in laterRows)
            Show(row, TutorialManager.isBasicTutorialsCompleted);
        Show(passRow, TutorialManager.isBattlePassTutorialCompleted);
    }

    private static void Show(AlphaGroup row, bool isKnown)
    {
        var control = row.GetComponentBelow<KeyHint>(withHidden: true)!.control;
        row.Alpha = isKnown && (HeardAttribute.PlacesOf(control) & Here) != 0 ? 1 : ButtonItemCG.PaleAlpha;
    }
}
