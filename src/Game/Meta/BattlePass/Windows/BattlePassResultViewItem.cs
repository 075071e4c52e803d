namespace Korvath;

/// <summary>What a level of the pass holds ready, in small.</summary>
public class BattlePassResultViewItem : AbstractBattlePassCell
{
    /// <summary>There is more in it than shows.</summary>
    public GameObject subStackObject;

    public GameObject specialObject;
    public GameObject lockObject;

    public void Init(BattlePassItemData data, bool isPremium)
    {
        var cell = data.CellOf(isPremium);
        lockObject.SetActive(!cell.alwaysUnlocked && PlayerDataManager.Data.BattlePass.Level < data.level);
        subStackObject.SetActive(cell.rewards.Count > 1);
        specialObject.SetActive(data.isSpecial);
        if (cell.GetPreviewReward() is { } reward)
            Show(reward);
    }
}
