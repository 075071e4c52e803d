using Engine.Input;
using Engine.Interface;
using Engine.Rendering;
using Engine.Scenes;
using Korvath;

namespace Tests.UI.Menu;

public sealed class SettingsTests : MenuFixture
{
    private static SettingsWindow Window => GameObject.FindFirst<SettingsWindow>()!;

    private static string Name => PlayerDataManager.Data.Account.NickName;

    [Fact]
    public void What_is_set_acts_at_once_and_is_there_after_the_next_start()
    {
        Open();
        Assert.False(Menu.playButton.GameObject.IsActive);
        Assert.False(Window.fullScreenRoot.IsActive); // without a screen there is none to fill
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
        RunUntil(static () => MediaManager.Instance!.IsInitialized); // a busy machine reads the sounds for longer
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

    /// <summary>The open list lies over the window, in a canvas of its own.</summary>
    [Fact]
    public void A_gamepad_finds_the_last_language_and_leaves_the_list_alone()
    {
        Open();
        Window.languageDropdown.Open();
        Push(PadAxis.LeftStickX, 0.6f);
        var options = Window.languageDropdown.OpenList!;
        Assert.True(GameObject.FindFirst<PadCursor>()!.GetComponent<Canvas>()!.Order > options.GetComponentAbove<Canvas>()!.Order);
        Push(PadAxis.RightStickY, -1);
        Assert.Equal(0, options.Share.Y, 0.01f);
        Press(Key.PadB);
        Assert.Equal((false, true), (Window.languageDropdown.IsOpen, UIManager.Topmost == Window));
        Press(Key.PadB);
        Assert.Empty(AbstractDialog.all);
    }

    /// <summary>Along a slider, past its end, and down a list that is longer than its frame.</summary>
    [Fact]
    public void The_cross_of_a_gamepad_leads_from_control_to_control()
    {
        Open();
        Press(Key.PadMenu);
        Run(0.3f);
        Press(Key.PadMenu); // opens the window as a gamepad does
        Run(0.3f);
        Step(Key.PadRight, Key.PadLeft, Key.PadLeft);
        Assert.Equal(0.5f, Window.musicSlider.Value, 0.01f);
        Device.Press(Key.PadLeft);
        Run(3);
        Device.Release(Key.PadLeft);
        Press(Key.PadA);
        Assert.Equal(0, Window.musicSlider.Value);

        Step(Key.PadLeft, Key.PadA, Key.PadB); // its end leads on, to the language beside it; B closes the list alone
        Assert.Equal((false, UIManager.Topmost), (Window.languageDropdown.IsOpen, Window));
        Press(Key.PadA);
        for (var i = 0; i < 15; i++)
            Press(Key.PadDown);
        Press(Key.PadA);
        Assert.Equal(Window.languageDropdown.Options.Count - 1, Window.languageDropdown.Value);
        Press(Key.PadA); // its list lay over the other settings, of which the next press changed one
        Assert.True(Window.languageDropdown.IsOpen);
    }

    [Fact]
    public void A_button_says_A_only_while_A_presses_it()
    {
        Start();
        Run(3.5f);
        var sign = Menu.playButton.GetComponentBelow<KeyHint>(withHidden: true)!.GetComponentBelow<Text>(withHidden: true)!;
        Press(Key.PadUp);
        Assert.Equal("A", sign.Content);
        PointAt(Menu.settingsButton.Rect);
        Run(0.05f);
        Assert.Equal("", sign.Content);
        Device.Lean(PadAxis.LeftStickX, 0);
        Device.Lean(PadAxis.LeftStickY, 0);
        Press(Key.PadB);
        Assert.Equal("A", sign.Content);
        Push(PadAxis.LeftStickX, 1);
        Press(Key.Up);
        Assert.Equal("Enter", sign.Content);
    }

    private void Step(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
            Press(key);
    }

    private void Push(PadAxis axis, float lean)
    {
        Device.Lean(axis, lean);
        Run(0.5f);
        Device.Lean(axis, 0);
        Run(0.05f);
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
