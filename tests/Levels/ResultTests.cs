using Engine.Platform;
using Engine.Storage;
using Korvath;

namespace Tests.Levels;

/// <summary>What a level gave is credited once, wherever the program ends.</summary>
public sealed class ResultTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("player").FullName;

    public void Dispose() => Directory.Delete(_data, recursive: true);

    /// <summary>The program ends before the crediting, right after it, and once more.</summary>
    [Fact]
    public void A_result_that_was_shown_is_paid_by_the_next_starts_once()
    {
        Play(0, _ => Preferences.Set(GameplayManager.PendingResultKey, """{"Items":[{"battleMoneyEarned":70,"battleDetailCollected":-4}]}"""));
        Play(0.5f);
        Play(0.8f, world =>
        {
            var record = Preferences.GetText("data.json");
            world.RunUntil(static () => Preferences.GetText(GameplayManager.PendingResultKey).Length == 0, atMost: 1);
            Assert.NotEqual(record, Preferences.GetText("data.json")); // both in one frame: no file is written in between
        });
        Play(3, _ => Assert.Equal((570, 0), (PlayerDataManager.Data.Money, PlayerDataManager.Data.Details)));
    }

    [Theory]
    [InlineData("""{"Items":[]}""")]
    [InlineData("nonsense")]
    public void An_unreadable_result_costs_one_line_of_the_log(string text)
    {
        Play(0, _ => Preferences.Set(GameplayManager.PendingResultKey, text));
        Play(3, _ =>
        {
            Assert.Single(Log.Entries, entry => entry.Text.Contains("result of the last level"));
            Assert.Equal(500, PlayerDataManager.Data.Money);
        });
    }

    private void Play(float seconds, Action<GameWorld>? look = null)
    {
        using var world = new GameWorld(_data);
        world.Run(seconds);
        look?.Invoke(world);
    }
}
