namespace Korvath;

public class RoguelikeBaseMoneyCountView : AbstractCampCountView
{
    private static int _currentMoneyCount;

    protected override int CurrentMoneyCount { get => _currentMoneyCount; set => _currentMoneyCount = value; }

    protected override EventValue<int> Purse => PlayerLocalDataController.Instance.SharedPlayerMoneyTemp;

    protected override EventValue<int> Gains => PlayerLocalDataController.Instance.playerMoneyTemp;

    protected override EventValue<int> FindSavings(SaveData save) => save.MoneyValue;
}
