using Engine.Input;

namespace Korvath;

/// <summary>The panel and the keys with which a tester walks through all enemies and their clips.</summary>
public class UnitDemoUIManager : Component
{
    public Level type = new();
    public Level unit = new();
    public Level pack = new();
    public Level animation = new();
    public Button killButton;
    public Button burnButton;
    public Button resetButton;

    private static UnitDemoManager? Demo => UnitDemoManager.Instance;

    protected override void OnCreated()
    {
        type.Wire(static way => Demo?.StepUnitType(way));
        unit.Wire(static way => Demo?.StepUnit(way));
        pack.Wire(static way => Demo?.StepPack(way));
        animation.Wire(static way => Demo?.StepAnimation(way));
        killButton.Clicked.Add(static () => Demo?.Kill());
        burnButton.Clicked.Add(static () => Demo?.Burn());
        resetButton.Clicked.Add(static () => Demo?.Reset());
        UnitDemoManager.onDataChanged.Add(Refresh);
    }

    protected override void OnDestroyed() => UnitDemoManager.onDataChanged.Remove(Refresh);

    protected override void OnUpdate()
    {
        type.Follow(Key.PageUp, Key.PageDown);
        unit.Follow(Key.Left, Key.Right);
        pack.Follow(Key.Up, Key.Down);
        animation.Follow(Key.Comma, Key.Period);
        Press(killButton, Key.K);
        Press(burnButton, Key.B);
        Press(resetButton, Key.R);
    }

    private static void Press(Button button, Key key)
    {
        if (Keys.WasPressed(key))
            button.Click();
    }

    private void Refresh()
    {
        if (Demo is not { } demo)
            return;
        type.Show("TYPE", demo.GetUnitTypeId(), demo.GetUnitTypesCount(), demo.GetUnitTypeName());
        unit.Show("UNIT", demo.GetUnitId(), demo.GetUnitsCount(), demo.GetUnitName());
        pack.Show("ANIMATION PACK", demo.GetPackId(), demo.GetPacksCount(), demo.GetPackName());
        animation.Show("ANIMATION", demo.GetAnimationId(), demo.GetAnimationsCount(), demo.GetAnimationName());
    }

    /// <summary>Two buttons and two labels for what is browsed.</summary>
    public class Level
    {
        public Button prevButton;
        public Button nextButton;
        public Text nameLabel;
        public Text descrLabel;

        public void Wire(Action<int> step)
        {
            prevButton.Clicked.Add(() => step(-1));
            nextButton.Clicked.Add(() => step(1));
        }

        public void Follow(Key previous, Key next)
        {
            Press(prevButton, previous);
            Press(nextButton, next);
        }

        public void Show(string kind, int place, int count, string name)
        {
            nameLabel.Content = $"{kind} ({place + 1}/{count}):";
            descrLabel.Content = name;
        }
    }
}
