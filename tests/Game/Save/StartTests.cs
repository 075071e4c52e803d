using Engine.Platform;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.Save;

/// <summary>The game's own scenes start with what the player has chosen.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string _device = Directory.CreateTempSubdirectory("device").FullName;
    private Host? _host;

    public void Dispose()
    {
        _host?.Dispose();
        Directory.Delete(_device, recursive: true);
    }

    [Fact]
    public void Language_quality_and_progress_outlast_a_quit_in_the_same_frame()
    {
        Start("MenuScene");
        Assert.Equal((1, "en", 60), (Quality.Level, MultiLanguages.Language, Screen.FrameCap));
        MultiLanguages.SetLanguage(3);
        CustomQualityManager.Instance!.SetQualityLevel(2);
        CustomQualityManager.Instance.SetTargetFPSLevel(0);
        PlayerDataManager.Data.Money = 700;
        PlayerDataManager.Save();

        Start("MenuScene");
        Assert.Equal((2, "de", 30, 700), (Quality.Level, MultiLanguages.Language, Screen.FrameCap, PlayerDataManager.Data.Money));
        var managers = AppConfigManager.Instance;
        Go("GameScene");
        Go("MenuScene");
        Assert.Same(managers, AppConfigManager.Instance);
        Assert.Single(GameObject.FindAll<AppConfigManager>());
        Assert.Single(GameObject.FindAll<InternetChecker>());
        Assert.Single(GameObject.FindAll<GameplaySettings>());
        Assert.Equal(2, PlayerDataManager.Data.SessionNumber);
        Assert.Equal(700, PlayerDataManager.Data.Money);
    }

    /// <param name="cardTime">Milliseconds for the yard behind the menu; 0 without a card.</param>
    [Theory]
    [InlineData(3, 16000, 2)]
    [InlineData(12, 16000, 1)]
    [InlineData(3, 4000, 1)]
    [InlineData(0, 16000, 1)]
    public void The_first_start_chooses_what_the_machine_can_draw(float cardTime, int memory, int quality)
    {
        Start("NeutralGround");
        (Device.HasGraphicsCard, Device.MemoryMegabytes, Device.CardTime) = (cardTime > 0, memory, cardTime / 1000);
        Go("MenuScene");
        Assert.Equal(1, Quality.Level);
        Wait(5);
        Assert.Equal(quality, Quality.Level);
        Start("MenuScene"); // and it stays
        Wait(5);
        Assert.Equal(quality, Quality.Level);
        (Device.HasGraphicsCard, Device.CardTime) = (false, 0);
    }

    /// <summary>Or the yard would change its looks every few seconds.</summary>
    [Fact]
    public void A_card_that_tells_no_times_is_asked_once()
    {
        Start("NeutralGround");
        (Device.HasGraphicsCard, Device.CardTime) = (true, 0);
        Go("MenuScene");
        Wait(5);
        Assert.Equal((1, false), (Quality.Level, PlayerLocalDataController.Instance.IsCardUntried.Value));
        Device.HasGraphicsCard = false;
    }

    [Fact]
    public void Nobody_changes_the_quality_that_the_player_has_chosen()
    {
        Start("NeutralGround");
        (Device.HasGraphicsCard, Device.CardTime) = (true, 0.003f);
        Go("MenuScene");
        Wait(2.5f); // the trial has begun
        CustomQualityManager.Instance!.SetQualityLevel(0);
        Wait(5);
        Assert.Equal(0, Quality.Level);
        PlayerLocalDataController.Instance.ForgetPlayer();
        Start("MenuScene");
        Wait(5);
        Assert.Equal(0, Quality.Level);
        (Device.HasGraphicsCard, Device.CardTime) = (false, 0);
    }

    [Theory]
    [InlineData(260, 260)]
    [InlineData(259.8f, 400)]
    public void Only_a_layout_that_has_slid_too_low_is_made_anew(float height, float expected)
    {
        Start("MenuScene");
        var store = PlayerLocalDataController.Instance;
        Assert.Equal(new Vector2(690, 400), store.GetButtonPosition(0));
        store.SetButtonPosition(0, new Vector2(500, height));
        store.SetButtonSize(0, 140);
        Start("MenuScene");
        Assert.Equal(expected, PlayerLocalDataController.Instance.GetButtonPosition(0).Y);
    }

    private void Start(string scene)
    {
        _host?.Dispose();
        _host = new Host(new HostOptions { IsHeadless = true, IsStepped = true, ContentRoots = [GameContent.Folder], DataFolder = _device });
        Device.Language = "en";
        Device.MemoryMegabytes = 16000;
        Go(scene);
    }

    private void Wait(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            _host!.Frame();
    }

    private void Go(string scene)
    {
        _host!.Scenes.Load(scene);
        for (var i = 0; i < 3; i++)
            _host.Frame();
    }
}
