using Engine.Scenes;
using Engine.Storage;
using Korvath;

namespace Tests.Meta;

public sealed class ResultTests : HudFixture
{
    private readonly GameplayManager _game;

    public ResultTests()
    {
        _game = new GameObject("game").Copy().AddComponent<GameplayManager>();
        new GameObject("arrival").Copy().AddComponent<PlayerSpawnPoint>();
        _game.levelResultData = new LevelResultData { battleMoneyEarned = 500, battleMoneyMaxAd = 300, battleDetailCollected = 3, battleTicketsCollected = 1 };
        PlayerDataManager.Data.Portals = 0;
    }

    private static SaveData Saved => PlayerDataManager.Data;

    private static LevelResultData Pending => JsonHelper.FromJsonList<LevelResultData>(Preferences.GetText(GameplayManager.PendingResultKey))[0];

    [Fact]
    public void Bonuses_count_up_by_themselves_are_kept_at_once_and_paid_once()
    {
        var before = Saved.Money;
        var window = (ResultWindow)UIManager.ResultWindow()!;
        Run(60);
        Assert.Equal(500, Pending.battleMoneyEarned);
        Assert.Equal(["500", "3", "1"], Amounts(window));
        Run(65);
        Assert.Equal((800, 3), (Pending.battleMoneyEarned, Pending.battleDetailCollected));
        Assert.Equal(["500", "3", "1"], Amounts(window));
        Run(120);
        Assert.Equal((800, 6, 2), (Pending.battleMoneyEarned, Pending.battleDetailCollected, Pending.battleTicketsCollected));
        Assert.Equal(["800", "6", "2"], Amounts(window));

        window.claimButton.Click();
        window.claimButton.Click();
        Run(1);
        Assert.False(window.Exists());
        Assert.Equal((before + 800, 6, 2), (Saved.Money, Saved.Details, Saved.RoguelikeData.Tickets));
        Assert.Equal("", Preferences.GetText(GameplayManager.PendingResultKey));
    }

    [Fact]
    public void Who_claims_in_a_hurry_gets_the_bonuses_that_he_was_shown()
    {
        var before = Saved.Money;
        var window = (ResultWindow)UIManager.ResultWindow()!;
        Run(60);
        window.claimButton.Click();
        Run(1);
        Assert.Equal((before + 800, 6, 2), (Saved.Money, Saved.Details, Saved.RoguelikeData.Tickets));
    }

    /// <summary>The window after a level of the day praises whoever has won it.</summary>
    [Theory]
    [InlineData(0, 0, 70)]
    [InlineData(10, 3, 70)]
    [InlineData(10, 8, 80)]
    [InlineData(10, 12, 100)]
    public void Nobody_reads_that_he_aims_badly(int shots, int hits, int percent) =>
        Assert.Equal(percent, new LevelResultData { battleShotAttemptsCount = shots, battleShotOnTargetCount = hits }.GetShootAccuracyPercent());

    [Theory]
    [InlineData(RewardModifierType.Add, 2.9f, 12)]
    [InlineData(RewardModifierType.Multiply, 1.5f, 15)]
    [InlineData(RewardModifierType.Multiply, 2, 20)]
    public void Bonuses_give_whole_pieces(RewardModifierType kind, float value, int raised) =>
        Assert.Equal(raised, new AdRewardParams { modifierType = kind, value = value }.Apply(10));

    [Theory]
    [InlineData(2, "save", 1, 500)]
    [InlineData(0, "save", 0, null)]
    [InlineData(0, "close", 0, 0)]
    [InlineData(1, "close no", 1, null)]
    [InlineData(1, "close yes save", 1, 0)]
    public void A_dead_player_keeps_his_gains_for_a_portal_or_leaves_them(int portals, string presses, int portalsLeft, int? paid)
    {
        Saved.Portals = portals;
        var before = Saved.Money;
        var window = (DeathWindow)UIManager.DeathWindow()!;
        Run(5);
        foreach (var press in presses.Split(' '))
            (press switch { "save" => window.saveButton, "close" => window.closeButton, "yes" => window.popupWindow.yesButton, _ => window.popupWindow.noButton }).Click();
        Run(600);
        Assert.Equal(paid is null, window.Exists());
        Assert.Equal((portalsLeft, before + (paid ?? 0)), (Saved.Portals, Saved.Money));
    }

    private static IEnumerable<string> Amounts(ResultWindow window) => window.GetComponentsBelow<ResultWindowRewardItem>().Select(static row => row.value.Content);
}
