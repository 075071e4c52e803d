namespace Korvath;

public enum BattleObjectiveType
{
    Timer = 0,
    ZombieKills = 1,
}

/// <summary>What the fight is about: the time or the zombies left, and the wave.</summary>
public class BattleParamsView : CanvasGroupView
{
    public List<ObjectiveItem> objectivesList = [];
    public ObjectiveItem wave = new();

    /// <summary>Marks a hard wave.</summary>
    public SelectableImage waveSub = new();

    public Vector4 defaultWaveColor = Vector4.One;
    public Vector4 hardWaveColor = new(1, 0.3f, 0.2f, 1);
    [Optional] public Button skipTimerButton;

    /// <summary>Shows one objective: seconds left, or zombies left.</summary>
    public void UpdateMainView(BattleObjectiveType type, int value)
    {
        foreach (var objective in objectivesList)
        {
            objective.SetActive(objective.type == type);
            if (objective.type == type)
                objective.SetValue(value);
        }
    }

    public void UpdateWaveView(bool show, bool hardWave, int currentWave, int maxWave)
    {
        var colour = hardWave ? hardWaveColor : defaultWaveColor;
        wave.SetText($"<color={Palette.Write(colour)}>{currentWave}</color>/{maxWave}");
        wave.SetActive(show);
        waveSub.SetSprite(hardWave);
    }

    public void UpdateSkipTimerButtonView(bool show) => skipTimerButton.OrNone()?.GameObject.SetActive(show);

    protected override void OnStarted() => skipTimerButton.OrNone()?.Clicked.Add(static () => GameplayManager.Instance.OrNone()?.SkipTimer());

    /// <summary>One line of the panel.</summary>
    public class ObjectiveItem
    {
        public BattleObjectiveType type;
        public GameObject obj;
        public Text text;

        private int _shown = -1;

        public void SetActive(bool active) => obj.OrNone()?.SetActive(active);

        public void SetText(string str)
        {
            if (text.Exists())
                text.Content = str;
        }

        /// <summary>Missions tell the same value again and again; only a new one is written.</summary>
        public void SetValue(int value)
        {
            if (_shown == value)
                return;
            _shown = value;
            SetText(type == BattleObjectiveType.Timer ? $"{value / 60:00}:{value % 60:00}" : $"× {value}");
        }
    }
}
