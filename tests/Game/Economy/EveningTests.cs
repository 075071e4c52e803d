using Engine.Platform;
using Engine.Scenes;
using Korvath;
using Xunit.Abstractions;

namespace Tests.Economy;

/// <summary>What a player is offered when he comes home, with the real settings.</summary>
public sealed class EveningTests(ITestOutputHelper output) : IDisposable
{
    private const int Arrivals = 12;

    private readonly Host _host = new(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [GameContent.Folder] });

    public void Dispose() => _host.Dispose();

    /// <summary>Each arrival is a start of the program, a quarter of an hour after the one before. Two of three fights are won, and two wins open a level.</summary>
    [Fact]
    public void At_most_four_arrivals_of_ten_open_a_window()
    {
        var (wins, windows) = (0, 0);
        for (var arrival = 0; arrival < 3 * Arrivals; arrival++)
        {
            Device.UtcNow = new DateTime(2030, 5, 6, 18, 0, 0).AddDays(arrival / Arrivals).AddMinutes(15 * (arrival % Arrivals));
            wins += arrival % 3 == 0 ? 0 : 1;
            var level = 1 + wins / 2;
            var opened = Arrive(arrival, level);
            output.WriteLine($"evening {arrival / Arrivals + 1}, arrival {arrival % Arrivals + 1,2}, level {level,2}: {string.Join(", ", opened)}");
            Assert.True(opened.Length <= 1, string.Join(", ", opened));
            windows += opened.Count(static window => window.Contains("Offer"));
        }
        Assert.InRange(windows, 5, 14);
    }

    private string[] Arrive(int arrival, int level)
    {
        _host.Scenes.Load("WindowStage");
        _host.Run(0.4f);
        InternetChecker.isDateTimeSyncronized = true;
        var save = PlayerDataManager.Data;
        save.Tutorial.SetTutorial(new TutorialSave(true));
        save.SessionNumber = arrival / Arrivals + 1;
        var levels = LocationManager.Instance!.GetLocationGroupData(LocationGroupType.Classic)!;
        for (var i = 1; i < levels.locationsList.Count; i++)
            (levels.locationsList[i].isOpened, levels.storyWavesOnLevels[i]) = (i <= level, i < level ? 99 : 1);

        GameplayManager.Instance!.mission = Add<BaseMission>();
        PlayerLocalDataController.Instance.SetBaseEnterCount(arrival + 1);
        var hud = Add<GameGUIManager>();
        GameplayManager.Instance.OnPlayerBaseEntered.Raise();
        hud.ShowWindows();
        _host.Run(5);
        if (UIManager.IsActiveWindow("DailyRewardWindow"))
            save.SetLastDailyReward(Device.UtcNow);
        return [.. AbstractDialog.all.Select(static window => window.windowTag)];
    }

    private static T Add<T>() where T : Component, new() => new GameObject(typeof(T).Name).Copy().AddComponent<T>();
}
