namespace Korvath;

public class RoguelikeBaseCoinCountView : AbstractCampCountView
{
    private static int _currentMoneyCount;

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    protected override EventValue<int> Purse => PlayerLocalDataController.Instance.SharedPlayerCoinTemp;

    protected override EventValue<int> Gains => PlayerLocalDataController.Instance.rCoinTemp;

    protected override EventValue<int> FindSavings(SaveData save) => save.RoguelikeData.RCoinValue;
}
