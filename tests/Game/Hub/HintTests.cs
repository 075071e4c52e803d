using Engine.Content;
using Engine.Input;
using Engine.Interface;
using Engine.Scenes;
using Korvath;

namespace Tests.Hub;

public sealed class HintTests : HudFixture
{
    private const int HalfSecond = 31;

    private readonly InputSource _desk;
    private readonly TrialTutorials _tutorials;
    private readonly Transform _buttons;

    public HintTests()
    {
        _desk = Host.System<InputSystem>().CreateSource();
        new GameObject("hud").Copy().AddComponent<GameGUIManager>();
        _buttons = Show("""
            <button id="Action" name="action" at="top-left 40 -40" size="160x160"><text at="bottom"><KeyHint control="action"/></text></button>
            <button id="Plain" name="plain" at="top-right -40 -40" size="300x90"/>
            """).Transform;
        foreach (var name in (ReadOnlySpan<string>)["action", "plain"])
            _buttons.Find(name)!.GameObject.GetComponent<Button>()!.Clicked.Add(() => _tutorials!.GetTutorialObject<Trial>()?.NextStage(Stage));
        _tutorials = new GameObject("tutorials").Copy().AddComponent<TrialTutorials>();
        _tutorials.StartTutorial<Trial>();
    }

    private int Stage => _tutorials.GetCurrentStage<Trial>();

    [Fact]
    public void A_tutorial_speaks_and_points_and_hears_only_what_it_asks_for()
    {
        Run(5);
        Press(Key.Enter); // he was still shooting
        Assert.Equal(1, Stage);
        Run(HalfSecond);
        Press(Key.Enter);
        Run(3);
        Assert.Equal(2, Stage);

        Press(Key.Enter);
        Press(Key.Q);
        Assert.Equal(2, Stage);
        Press(Key.E); // is written on the element
        Run(3);
        Assert.Equal(3, Stage);

        Tap(150, 960); // the shade swallows all beside the opening
        Assert.Equal(3, Stage);
        Tap(1730, 995);
        Run(HalfSecond + 5);
        Assert.Equal(4, Stage);
        Press(Key.PadA);
        Run(3);
        Assert.Equal(5, Stage);
        Assert.Empty(AbstractDialog.all);
    }

    /// <summary>Who still walked when the hint came moved a cursor out of the picture with that, and the button written on the element did nothing.</summary>
    [Fact]
    public void A_gamepad_has_a_cursor_only_for_what_it_has_no_button_for()
    {
        Resources.Prefab("ui/pad_cursor")!.Copy();
        GoTo(2);
        Lean(-1);
        Assert.False(PadCursor.IsShown);
        Press(Key.PadY);
        Run(3);
        Assert.Equal((3, true), (Stage, PadCursor.IsShown));

        Lean(-1);
        Assert.InRange(SceneInstance<PadCursor>.Get()!.cursor.Position.Y, 20, 540);
    }

    [Fact]
    public void A_pointer_whose_element_cannot_be_pressed_steps_aside()
    {
        GoTo(2);
        Assert.True(AbstractDialog.IsAnyHoldingPlayer);
        var element = _buttons.Find("action")!.GameObject;

        element.SetActive(false);
        Run(2);
        Assert.False(AbstractDialog.IsAnyHoldingPlayer);
        element.SetActive(true);
        Run(2);
        Assert.True(AbstractDialog.IsAnyHoldingPlayer);

        UIManager.ListWindow("SETTINGS", "", []);
        Run(2);
        Press(Key.E);
        Assert.Equal(2, Stage);
        UIManager.PressBack();
        Run(3);
        Press(Key.E);
        Run(1);
        Assert.Equal(3, Stage);
    }

    [Fact]
    public void What_to_press_is_told_in_the_language_that_is_chosen_meanwhile()
    {
        GoTo(3);
        MultiLanguages.SetLanguage(3);
        Assert.Equal("Abholen", TutorialWindow.Instance!.uiTutorialWindowController.text.Content);
    }

    [Fact]
    public void A_late_hint_is_dropped_when_the_player_has_gone_on()
    {
        GoTo(5);
        _tutorials.NextStage<Trial>(5);
        Run(90);
        Assert.Empty(AbstractDialog.all);
    }

    [Fact]
    public void One_tutorial_speaks_at_a_time()
    {
        _tutorials.StartTutorial<Other>();
        Run(3);
        Assert.Equal((1, 0), (_tutorials.GetCurrentStage<Other>(), _tutorials.Other.Shown));
        Assert.False(_tutorials.NextStage<Other>(3));
        Assert.Equal(TutorialManager.NoStage, _tutorials.GetCurrentStage<MainTutorial>());
        Assert.False(_tutorials.IsActiveNow<MainTutorial>());

        _tutorials.Cancel<Trial>();
        Run(2);
        Assert.Equal(1, _tutorials.Other.Shown);
        Assert.Null(_tutorials.GetTutorialObject<Trial>());
    }

    [Theory]
    [InlineData(false, "x-x")]
    [InlineData(true, "-x-")]
    public void A_thing_is_gone_or_there_only_while_a_stage_runs(bool isInverted, string shown)
    {
        new GameObject("record").Copy().AddComponent<PlayerDataManager>();
        Run(3);
        var disabler = new GameObject("disabler").Copy().AddComponent<TutorialObjectDisabler>();
        disabler.tutorialCheckList = [new TutorialCheckItem { tutorialType = TutorialType.CarTutorial, tutorialSteps = [nameof(CarTutorial.Stage.WayToMachine), nameof(CarTutorial.Stage.Buy)] }];
        (disabler.obj, disabler.invertState) = (new GameObject("thing").Copy(), isInverted);
        var seen = "";
        _tutorials.StartTutorial<CarTutorial>();
        foreach (var stage in (ReadOnlySpan<int>)[1, 3, 4])
        {
            while (_tutorials.GetCurrentStage<CarTutorial>() is var now && now < stage)
                _tutorials.NextStage<CarTutorial>(now);
            Run(35);
            seen += disabler.obj.ActiveSelf ? 'x' : '-';
        }
        Assert.Equal(shown, seen);
    }

    [Fact]
    public void Who_cannot_pay_the_wheels_repeats_the_way_to_them_once()
    {
        Content.Add("prefabs/goods.xml", "<object><include part='managers/Goods'/></object>");
        Host.Content.Refresh();
        Host.Content.Prefab("goods")!.Copy();
        var saved = PlayerDataManager.Data.Tutorial;
        saved.MainTutorialCompleted = true;
        _tutorials.CheckTutorialStateForOldPlayers();
        Assert.Equal((false, 17), (saved.MainTutorialCompleted, saved.MainTutorialStage));

        saved.MainTutorialCompleted = true;
        _tutorials.CheckTutorialStateForOldPlayers();
        Assert.True(saved.MainTutorialCompleted);
    }

    [Fact]
    public void A_key_that_is_held_says_so_in_the_language_that_is_chosen_meanwhile()
    {
        var text = Show("""<text><KeyHint control="skipFilm" isHeld="true"/></text>""").GetComponentBelow<Text>()!;
        Run(2);
        Assert.Equal("Hold E", text.Content);
        MultiLanguages.SetLanguage(3);
        Assert.Equal("E halten", text.Content);
    }

    [Theory]
    [InlineData(Key.A, "V")]
    [InlineData(Key.PadB, "View → A")]
    public void What_a_gamepad_has_no_button_for_names_the_one_that_calls_its_cursor(Key used, string sign)
    {
        var text = Show("""<text><KeyHint control="skills" otherwise="freeCursor"/></text>""").GetComponentBelow<Text>()!;
        Press(used);
        Assert.Equal(sign, text.Content);
    }

    /// <summary>"Tab" alone stood under two buttons, and pressed neither.</summary>
    [Fact]
    public void A_key_that_only_frees_the_pointer_has_the_click_beside_it()
    {
        var text = Show("""<text><KeyHint otherwise="freeCursor"/></text>""").GetComponentBelow<Text>()!;
        Press(Key.A);
        Assert.Equal($"{Keys.Label(Key.Tab)} {Keys.Label(Key.MouseLeft)}", text.Content);
    }

    private void GoTo(int stage)
    {
        while (Stage < stage)
            _tutorials.NextStage<Trial>(Stage);
        Run(3);
    }

    private void Press(Key key)
    {
        _desk.Press(key);
        Run(2);
        _desk.Release(key);
        Run(2);
    }

    /// <summary>For long enough to reach the picture's edge.</summary>
    private void Lean(float up)
    {
        _desk.Lean(PadAxis.LeftStickY, up);
        Run(90);
        _desk.Lean(PadAxis.LeftStickY, 0);
        Run(2);
    }

    private void Tap(float x, float y)
    {
        _desk.Touch(1, new Vector2(x, y));
        Run(2);
        _desk.Lift(1);
        Run(2);
    }

    private sealed class TrialTutorials : TutorialManager
    {
        public Other Other { get; } = new();

        protected override IEnumerable<AbstractTutorial> MakeTutorials() => [new Trial(), Other, new Car()];
    }

    private sealed class Trial : AbstractTutorial
    {
        public override bool OnProcessState()
        {
            _guiManager!.HideTutorialWindow();
            switch (stage)
            {
                case 1: Say(TutorialAssistantType.Gunsmith, "Hello", ""); return false;
                case 2: return !PointAt("Action");
                case 3: return !PointAndTell("Plain", static () => MultiLanguages.CLAIM, "", shade: true);
                case 4: return !SayAbout("Plain", TutorialAssistantType.Banker, "This was it", "");
                case 5: Say(TutorialAssistantType.Gunsmith, "Too late", "", delay: 1); return false;
                default: Finish(); return false;
            }
        }
    }

    private sealed class Car : CarTutorial
    {
        public override bool OnProcessState() => false;
    }

    private sealed class Other : AbstractTutorial
    {
        public int Shown { get; private set; }

        public override bool OnProcessState()
        {
            Shown++;
            return false;
        }
    }
}
