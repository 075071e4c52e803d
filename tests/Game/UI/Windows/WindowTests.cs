using Engine.Input;
using Engine.Interface;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.UI.Windows;

public sealed class WindowTests : HudFixture
{
    private const int Patience = 22; // frames: whoever was still fighting when he was asked has answered nothing

    private readonly List<string> _answers = [];

    [Fact]
    public void Windows_are_found_and_closed_by_their_tag_until_the_frame_ends()
    {
        var older = Ask("older");
        var newer = Ask("newer");
        Assert.Same(older, UIManager.GetActiveWindow("PopupWindow"));

        UIManager.CloseWindow("PopupWindow");
        UIManager.CloseWindow("ListWindow"); // which isn't open
        UIManager.CloseWindow("no such tag");
        Assert.Equal(2, AbstractDialog.all.Count);
        Assert.Single(Log.Entries, static entry => entry.Level == LogLevel.Warning && entry.Text.StartsWith("No window is ever called", StringComparison.Ordinal));
        Run(1);
        Assert.True(older.Exists());
        Assert.False(newer.Exists());

        older!.OnBackClick!();
        Assert.True(UIManager.IsActiveWindow("PopupWindow"));
        Run(1);
        Assert.Empty(AbstractDialog.all);
    }

    [Fact]
    public void Windows_go_with_their_scene()
    {
        var counts = new List<int>();
        AbstractDialog.OnWindowsCountChanged.Add(() => counts.Add(AbstractDialog.all.Count));
        Ask("lost");
        Host.Scenes.Load("NeutralGround");
        Run(2);
        Assert.Equal([1, 0], counts);
        Assert.NotNull(Ask("the next scene makes a manager of its own"));
    }

    [Theory]
    [InlineData("popup", "no")]
    [InlineData("one button", "")]
    [InlineData("description", "")]
    [InlineData("list", "")]
    public void Esc_presses_the_button_that_the_window_has_for_it(string kind, string answer)
    {
        Assert.False(UIManager.PressBack());
        _ = kind switch
        {
            "popup" => Ask("") as AbstractDialog,
            "one button" => UIManager.NoInternetAlert(),
            "description" => UIManager.DescriptionBoxDialog("Header", "Text"),
            _ => UIManager.ListWindow("SETTINGS", "", []),
        };
        Run(Patience);
        Assert.True(UIManager.PressBack());
        Run(1);
        Assert.Empty(AbstractDialog.all);
        Assert.Equal(answer, string.Concat(_answers));
    }

    [Fact]
    public void A_message_takes_the_place_of_the_one_before()
    {
        UIManager.NoInternetAlert();
        Run(1);
        var newer = UIManager.AdNotReadyAlert()!;
        Run(1);
        Assert.Equal([newer], AbstractDialog.all);
    }

    [Fact]
    public void Esc_answers_the_question_in_front_and_leaves_the_window_behind_it()
    {
        var behind = UIManager.ListWindow("SETTINGS", "", []);
        Ask("in front");
        Run(Patience);
        Assert.True(UIManager.PressBack());
        Run(1);
        Assert.Same(behind, Assert.Single(AbstractDialog.all));
        Assert.Equal(["no"], _answers);
    }

    [Fact]
    public void A_window_that_leaves_the_controls_alone_is_no_window_for_keys()
    {
        Ask("over a fight")!.needDisableControl = false;
        Run(1);
        Assert.False(AbstractDialog.IsAnyHoldingPlayer);
        Assert.False(UIManager.PressBack());
        Assert.Null(WindowKeys.Listening);

        Ask("in front");
        Run(Patience);
        Assert.True(AbstractDialog.IsAnyHoldingPlayer);
        Assert.True(UIManager.PressBack());
        Run(1);
        Assert.Single(AbstractDialog.all);
    }

    [Fact]
    public void Enter_says_yes_to_the_question_in_front_once_and_not_in_the_frame_that_asked_it()
    {
        var desk = Host.System<InputSystem>().CreateSource();
        Ask("behind");
        desk.Press(Key.Enter);
        Run(1);
        Ask("in front");
        Run(Patience);
        Assert.Equal(2, AbstractDialog.all.Count);
        desk.Release(Key.Enter);
        Run(1);
        desk.Press(Key.Enter);
        Run(10);
        Assert.Single(AbstractDialog.all);
        Assert.Equal(["yes"], _answers);
    }

    [Fact]
    public void A_helper_stays_until_its_button_is_pressed_and_counts_its_seconds()
    {
        var helper = UIManager.HelperWindow()!;
        helper.UpdateView("Shoot the targets", () => _answers.Add("ok"), 3);
        Run(2);
        Assert.Equal("00:00:02", helper.timerText.Content);
        Assert.True(UIManager.PressBack());
        Run(150);
        Assert.Equal("", helper.timerText.Content);
        helper.okButton.Click();
        Run(1);
        Assert.False(helper.Exists());
        Assert.Equal(["ok"], _answers);
    }

    [Fact]
    public void A_window_that_is_missing_gives_the_controls_back()
    {
        var hud = new GameObject("hud").Copy().AddComponent<GameGUIManager>();
        var controls = new GameObject("controls").Copy().AddComponent<CanvasGroupView>();
        hud.playerControls = controls;
        controls.Hide();
        hud.OpenWindow(static () => UIManager.Instance.LoadWindow("UI/Missing"));
        Run(1);
        Assert.True(controls.isShowingNow);
        Assert.Equal(1, Log.Entries.Count(entry => entry.Text.StartsWith("LoadWindow() ERROR", StringComparison.Ordinal)));
    }

    [Fact]
    public void An_entrance_never_shows_a_wrong_start()
    {
        var window = Ask("")!;
        var main = window.Transform.FindBelow("main")!;
        for (var round = 0; round < 2; round++)
        {
            Assert.Equal(0.9f, main.LocalScale.X);
            Assert.Equal(0, main.GameObject.GetComponent<AlphaGroup>()!.Alpha);
            Run(5); // it has begun
            Assert.InRange(main.GameObject.GetComponent<AlphaGroup>()!.Alpha, 0.2f, 0.8f);
            window.GameObject.SetActive(false);
            Run(2);
            window.GameObject.SetActive(true);
        }
        Run(30);
        Assert.Equal(1, main.LocalScale.X, 0.001f);
        Assert.Equal(1, main.GameObject.GetComponent<AlphaGroup>()!.Alpha);
    }

    [Fact]
    public void Rows_of_a_list_alternate_and_an_empty_list_says_so()
    {
        var list = UIManager.ListWindow("SETTINGS", "", [new() { spriteName = "icon_money", text = "Money" }, new() { text = "Gears" }])!;
        Run(2);
        var rows = list.rows;
        Assert.Equal(["Money", "Gears"], rows.Select(row => row.text.Content));
        Assert.Equal([1, 0], rows.Select(row => row.bg.Colour.W));
        Assert.Equal("icon_money", rows[0].sprite.SpriteName);
        Assert.False(list.emptyList.IsActive);
        Assert.True(UIManager.ListWindow("SETTINGS", "", [])!.emptyList.IsActive);
    }

    private PopupWindow? Ask(string question) => UIManager.PopupWindow("", question, () => _answers.Add("yes"), () => _answers.Add("no"));
}
