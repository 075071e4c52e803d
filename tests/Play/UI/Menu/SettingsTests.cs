using Engine.Input;
using Engine.Rendering;
using Korvath;

namespace Tests.UI.Menu;

public sealed class SettingsTests : MenuFixture
{
    private static SettingsWindow Window => Engine.Scenes.GameObject.FindFirst<SettingsWindow>()!;

    private static string Name => PlayerDataManager.Data.Account.NickName;

    [Fact]
    public void What_is_set_acts_at_once_and_is_there_after_the_next_start()
    {
        Open();
        Assert.False(Menu.playButton.GameObject.IsActive);
        Window.languageDropdown.Value = 5;
        Window.qualityDropdown.Value = 0;
        Window.targetFpsDropdown.Value = 0;
        Window.musicSlider.Value = 0;
        Window.sensitivitySlider.Value = 2;
        Window.vibrationButton.button.Click();
        Window.setupInterfaceButton.button.Click(); // for fingers alone
        Assert.False(UIManager.IsActiveWindow("CustomControlsWindow"));
        Assert.Equal((0, 30, "kr"), (Quality.Level, Engine.Platform.Screen.FrameCap, MultiLanguages.Language));
        Assert.Equal(MultiLanguages.LOW, Window.qualityDropdown.Options[0]);
        Assert.Equal(0, MediaManager.Instance!.musicBus!.Volume);
        Press(Key.Escape);
        Assert.True(Menu.playButton.GameObject.IsActive);

        Open();
        Assert.Equal((5, 0, 0), (Window.languageDropdown.Value, Window.qualityDropdown.Value, Window.targetFpsDropdown.Value));
        Assert.Equal((0, 2, false), (Window.musicSlider.Value, Window.sensitivitySlider.Value, Store.vibration.Value));
        Window.qualityDropdown.Value = 1; // later tests draw with it
    }

    [Theory]
    [InlineData("Ada", "Ada")]
    [InlineData("  Ada\t", "Ada")]
    [InlineData("Ada Augusta of the Long Names", "Ada Augusta of the L")]
    [InlineData("", "Player7")]
    [InlineData("   ", "Player7")]
    public void A_name_is_what_can_be_seen_of_what_was_typed(string typed, string name)
    {
        Open();
        Type("Player7");
        Type(typed);
        Assert.Equal((name, name), (Name, Window.nickField.Value));
    }

    [Fact]
    public void A_long_name_of_earlier_times_stays_whole_and_nobody_is_without_one()
    {
        var old = new string('a', 30);
        Open();
        Assert.StartsWith("Player", Name);
        Press(Key.Escape);
        PlayerDataManager.Data.Account.NickName = old;
        Menu.settingsButton.Click();
        Run(0.1f);
        Type(null);
        Assert.Equal((old, old), (Name, Window.nickField.Value));
        Type("");
        Assert.StartsWith("Player", Name);
    }

    private void Open()
    {
        Start();
        Menu.settingsButton.Click();
        Run(0.1f);
    }

    /// <summary>Replaces the name as a player does; none only visits the field.</summary>
    private void Type(string? text)
    {
        var field = Window.nickField;
        field.Focus();
        if (text is not null)
        {
            while (field.Value.Length > 0)
                Press(Key.Backspace);
            Device.Type(text);
            Run(0.05f);
        }
        field.Leave();
    }
}
