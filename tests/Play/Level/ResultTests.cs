using Engine.Platform;
using Engine.Scenes;
using Engine.Storage;
using Korvath;

namespace Tests.Level;

/// <summary>What a level gave is credited once, wherever the program ends.</summary>
public sealed class ResultTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("player").FullName;

    public void Dispose() => Directory.Delete(_data, recursive: true);

    /// <summary>The program ends before the crediting, right after it, and once more.</summary>
    [Fact]
    public void A_result_that_was_shown_is_paid_by_the_next_starts_once()
    {
        Play(0, _ => Preferences.Set(GameplayManager.PendingResultKey, """{"Items":[{"battleMoneyEarned":70,"battleDetailCollected":-4,"purshasedAbilityWeapon":[null]}]}"""));
        Play(0.5f);
        Play(0.8f, world =>
        {
            var record = Preferences.GetText("data.json");
            world.RunUntil(static () => Preferences.GetText(GameplayManager.PendingResultKey).Length == 0, atMost: 1);
            Assert.NotEqual(record, Preferences.GetText("data.json")); // both in one frame: no file is written in between
        });
        Play(3, _ => Assert.Equal((570, 0), (PlayerDataManager.Data.Money, PlayerDataManager.Data.Details)));
    }

    [Fact]
    public void Who_went_through_the_gate_has_all_that_he_brought_though_the_program_ends_on_his_way()
    {
        Play(0, world =>
        {
            world.EnterLevel();
            world.Game.AddBattleMoney(70);
            LeaveByGateWithMedkit(world);
        });
        Play(3, _ => Assert.Equal((570, 2), (PlayerDataManager.Data.Money, Medkits)));
        Play(0, world =>
        {
            world.EnterLevel();
            LeaveByGateWithMedkit(world); // without a fight there is no result, whose crediting would save it
        });
        Play(3, _ => Assert.Equal((570, 3), (PlayerDataManager.Data.Money, Medkits)));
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

    /// <summary>The program ends in the level, or the player has died and left behind what he found.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_won_checkpoint_stays_won_and_is_paid(bool dies)
    {
        var earned = 0;
        Play(0, world =>
        {
            PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, 3);
            world.EnterLevel();
            world.Game.AddBattleMoney(70);
            world.WinWave();
            AwaitNotice(world, GameMessageType.StoryModeCheckpointWaveEnded);
            earned = dies ? 0 : world.Game.levelResultData.battleMoneyEarned;
            if (dies)
                _ = world.Game.ReturnToBase(teleport: false);
            world.Run(0.1f);
        });
        Play(3, _ => Assert.Equal((4, 2, 500 + earned), (PlayerDataManager.Data.Locations.GetStoryWavesOnLevel(LocationGroupType.Classic, 1), PlayerDataManager.Data.Locations.GlobalWave, PlayerDataManager.Data.Money)));
    }

    [Fact]
    public void Who_plays_on_with_a_full_disk_knows_it_and_keeps_the_next_checkpoint_once_there_is_room()
    {
        if (!OperatingSystem.IsLinux())
            return;
        Play(0, world =>
        {
            PlayerDataManager.Data.Locations.SetStoryWavesOnLevels(LocationGroupType.Classic, 1, 3);
            world.EnterLevel();
            world.AwaitWave();
            var next = Path.Combine(_data, "preferences.json.new");
            File.CreateSymbolicLink(next, "/dev/full");
            world.Spawner.KillAll();
            AwaitNotice(world, GameMessageType.NotSaved, atMost: 4);
            world.AwaitWaveEnd();
            Assert.Contains(Log.Entries, static entry => entry.Text.StartsWith("Nothing can be saved", StringComparison.Ordinal));

            File.Delete(next);
            LocationManager.Instance!.GetCurrentLocationGroupData()!.storyWavesOnLevels[1] = 6;
            world.WinWave();
            world.Run(0.3f);
            Assert.False(Preferences.IsFailing);
        });
        Play(0, _ => Assert.Equal(7, PlayerDataManager.Data.Locations.GetStoryWavesOnLevel(LocationGroupType.Classic, 1)));
    }

    private static int Medkits => PlayerDataManager.Data.Items.GetItemsCount(MedkitItemData.FirstAidKit, 0);

    private static void LeaveByGateWithMedkit(GameWorld world)
    {
        Inventory.Instance!.AddItemCount(MedkitItemData.FirstAidKit, 1);
        FP_Controller.Instance!.Transform.Position = GameObject.FindFirst<LoadLevelTrigger>()!.Transform.Position;
        world.RunUntil(() => world.Loader.IsGoingHome, atMost: 1);
    }

    /// <summary>Within the time in which the player still connects it with the last shot.</summary>
    private static void AwaitNotice(GameWorld world, GameMessageType notice, float atMost = 0.3f) =>
        world.RunUntil(() => MessageViewManager.Instance!.notifications.Any(view => view.type == notice), atMost);

    private void Play(float seconds, Action<GameWorld>? look = null)
    {
        using var world = new GameWorld(_data);
        world.Run(seconds);
        look?.Invoke(world);
    }
}
