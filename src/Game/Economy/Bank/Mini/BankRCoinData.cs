namespace Korvath;

/// <summary>Coins that a run gives for its money.</summary>
public class BankRCoinData : DataAsset
{
    [SpriteKey] public string productIconSpriteName = "";
    public int priceMoney;
    public int coinsCount;

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    public bool IsAffordable => Store.SharedPlayerMoneyTemp.Value >= priceMoney;

    /// <summary>He pays with what he has brought first, then with what the run has earned.</summary>
    public void OnCoinPurchase()
    {
        if (!IsAffordable || GameplayManager.Instance is not { } game)
            return;
        Store.SharedPlayerMoneyTemp.Value -= priceMoney;
        Store.SharedPlayerCoinTemp.Value += coinsCount;
        game.AddBattleRCoin(coinsCount);
        var brought = Math.Min(priceMoney, PlayerDataManager.Data.Money);
        PlayerDataManager.Data.Money -= brought;
        game.AddBattleMoney(brought - priceMoney);
        RoguelikeManager.SaveProgress();
        HudMessages.ShowRCoinNotification(coinsCount);
        GameGUIManager.Instance.OrNone()?.UpdateShops();
    }
}
