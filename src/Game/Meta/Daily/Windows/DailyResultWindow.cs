using System.Globalization;

namespace Korvath;

/// <summary>Closes a level of the day: how the player fought, what kind of fighter that makes him, and his prizes if it is the first time.
/// They are his since the win; money and gears wait for the claim like any result.</summary>
public class DailyResultWindow : AbstractResultWindow
{
    private const int MostReportedFinishes = 5;

    /// <summary>Weapons that can't be aimed well get less than so many percent added to accuracy and coolness.</summary>
    private const int Flattery = 20;

    /// <summary>All of the window but the dark sheet behind it.</summary>
    public GameObject stage;

    /// <summary>The pattern of the row for a skin, which has a name.</summary>
    public AbstractWindowRewardItem rewardSkinItemDonor;

    /// <summary>For the first time, and for a level that was passed before.</summary>
    public GameObject bigWindow;
    public GameObject smallWindow;

    // One for each layout.
    public List<Text> totalDamages = [];
    public List<Text> totalAccuracies = [];
    public List<Text> totalCoolnesses = [];
    public List<Image> playerStyleImages = [];
    public List<Button> claimButtons = [];

    /// <summary>The first that fits is shown, else the last.</summary>
    public List<StyleItem> playerStyles = [];

    /// <summary>Signs beside the pictures, for kinds that need one.</summary>
    public List<RewardSign> rewardAdditionalParams = [];

    private bool _isClaimed;

    public enum ConditionOperatorType
    {
        And = 0,
        Or = 1,
    }

    private static DailyMissionManager? Daily => DailyMissionManager.Instance.OrNone();

    private static List<RewardItemAsset> Prizes => Daily?.prizes ?? [];

    private static bool IsFirstTime => Prizes.Count > 0;

    private static GameplayManager? Game => GameplayManager.Instance.OrNone();

    public override void ShowSample()
    {
        LocationManager.Instance.OrNone()?.InitLocationGroupsData();
        Daily?.LoadDailyData();
        if (Daily is not { } daily || Game is not { } game)
            return;
        game.levelResultData = new LevelResultData { totalDamage = 12480, battleShotAttemptsCount = 100, battleShotOnTargetCount = 92, headshotsCount = 24, battleWavesPassed = 1 };
        daily.currentDailyMission = daily.dailies[0];
        daily.GivePrizes(game.levelResultData);
    }

    public StyleItem? GetStyle(float accuracy, float coolness) =>
        playerStyles.Find(style => style.IsMatchStyle(accuracy, coolness)) ?? playerStyles.LastOrDefault();

    /// <summary>A bonus has raised the money.</summary>
    public void AddedRewardItem(int gain)
    {
        _levelResultData.battleMoneyEarned += gain;
        Game?.KeepResult(_levelResultData);
    }

    protected override void OnStarted()
    {
        foreach (var button in claimButtons)
            button.Clicked.Add(Claim);
        _levelResultData = Game?.levelResultData ?? new LevelResultData();
        Report();
        StartRoutine(Present(stage, IsFirstTime ? SoundKeys.RESULT_WINDOW_DAILY_OPEN_BIG : SoundKeys.RESULT_WINDOW_DAILY_OPEN_SMALL));
    }

    protected override void UpdateView()
    {
        bigWindow.SetActive(IsFirstTime);
        smallWindow.SetActive(!IsFirstTime);
        var weapon = Daily?.currentDailyMission.weaponData;
        var isSpecial = weapon is not null && (weapon.isThrowingWeapon || weapon.isProjectileWeapon || weapon.isFlamethrowerWeapon);
        var accuracy = Math.Clamp((int)_levelResultData.GetShootAccuracyPercent() + Flatter(isSpecial), 0, 100);
        var coolness = (int)_levelResultData.GetCoolnessPercent() + Flatter(isSpecial);
        Write(totalDamages, MultiLanguages.DAMAGE, ((int)_levelResultData.totalDamage).ToString("N0", CultureInfo.InvariantCulture));
        Write(totalAccuracies, MultiLanguages.ACCURACY, $"{accuracy}%");
        Write(totalCoolnesses, MultiLanguages.COOLNESS, $"{coolness}%");
        foreach (var image in playerStyleImages)
            image.SpriteName = GetStyle(accuracy, coolness)?.spriteName ?? "";
        for (var i = 0; i < Prizes.Count; i++)
            AddRow(Prizes[i], i);
        StartRoutine(BonusRewardItem.ApplyAll(rewardItems.OfType<BonusRewardItem>()));
    }

    protected override void SaveResultData() => Game?.SaveResultData();

    private static int Flatter(bool isSpecial) => isSpecial ? Chance.Range(0, Flattery) : 0;

    private static void Write(List<Text> texts, string name, string value) => texts.ForEach(text => text.Content = Localization.Labelled(name, value));

    private void AddRow(RewardItemAsset reward, int place)
    {
        var row = AddRow<DailyResultWindowRewardItem>(reward.type == RewardItemType.WeaponSkin ? rewardSkinItemDonor : null);
        row.Init(reward, rewardAdditionalParams.Find(icon => icon.type == reward.type)?.spriteName ?? "");
        row.GetComponentBelow<ActivateObjectWithDelay>(withHidden: true)?.SetDelayAndStart(place * GlintPace);
    }

    /// <summary>The window lives to the end of the frame, and only the first press counts.</summary>
    private void Claim()
    {
        if (_isClaimed)
            return;
        _isClaimed = true;
        BonusRewardItem.ApplyRest(rewardItems.OfType<BonusRewardItem>());
        if (IsFirstTime)
            SaveResultData();
        OnBackClick?.Invoke();
        Game?.ClearLevelResultData();
        PlayerDataManager.Save();
    }

    private static void Report()
    {
        var reports = UniversalEventManager.Instance.OrNone();
        var finishes = ++PlayerLocalDataController.Instance.DailyFinishCount.Value;
        if (finishes <= MostReportedFinishes)
        {
            reports?.AddEvent($"Daily: Finish.{finishes}");
            reports?.LogCloudEvent("Daily_Finish", "Count", finishes.ToString(CultureInfo.InvariantCulture));
        }
        var day = PlayerDataManager.Data.Daily.DailyGenerationNum - 1;
        reports?.AddEvent($"Daily: Day.{day}.Finish");
        reports?.LogCloudEvent("Daily_Finish", "Day", day.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>A way to fight, and the picture that makes fun of it.</summary>
    public class StyleItem
    {
        public string ratingLetter = "";
        public MinMaxItem accuracyRange = new();
        public MinMaxItem coolnessRange = new();
        public ConditionOperatorType conditionOperator;
        [SpriteKey] public string spriteName = "";

        public bool IsMatchStyle(float accuracy, float coolness) => conditionOperator switch
        {
            ConditionOperatorType.And => accuracyRange.Holds(accuracy) && coolnessRange.Holds(coolness),
            ConditionOperatorType.Or => accuracyRange.Holds(accuracy) || coolnessRange.Holds(coolness),
            _ => false,
        };
    }

    public class MinMaxItem
    {
        public float min;
        public float max = 200;

        public bool Holds(float value) => value >= min && value <= max;
    }
}
