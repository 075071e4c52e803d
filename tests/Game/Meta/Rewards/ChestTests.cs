using Engine.Scenes;
using Korvath;

namespace Tests.Meta.Rewards;

public sealed class ChestTests : RewardYard
{
    /// <summary>Exactly one answer comes, whatever ends the window.</summary>
    [Theory]
    [InlineData(9, "buy buy", "bought", 4)]
    [InlineData(4, "buy close", "left", 4)]
    [InlineData(9, "gone", "left", 9)]
    public void A_chest_is_paid_once_or_left(int coins, string presses, string answer, int left)
    {
        var answers = new List<string>();
        LootboxOpenWindow.onLootboxPurchased.Add(() => answers.Add("bought"));
        LootboxOpenWindow.onLootboxCanceled.Add(() => answers.Add("left"));
        GameplayManager.Instance!.levelResultData.battleRCoinEarned = PlayerLocalDataController.Instance.rCoinTemp.Value = coins;
        GameGUIManager.Instance!.ShowLootboxOpenWindow();
        Yard.Run(0.1f);
        var window = LootboxOpenWindow.Instance!;
        Assert.InRange(Time.Scale, 0, 0.01f);
        foreach (var press in presses.Split(' '))
            if (press == "gone")
                Component.Destroy(window.GameObject);
            else
                (press == "buy" ? window.buyButton : window.closeButton).Click();
        Yard.Run(0.1f);
        Assert.Equal([answer], answers);
        Assert.Equal((left, 1f), (GameplayManager.Instance!.levelResultData.battleRCoinEarned, Time.Scale));
    }
}
