namespace Korvath;

/// <summary>Closes a practice at the shooting range: how well one shot, what kind of shot that makes one, and the money for it.
/// Until it is claimed it is noted, and the next start would pay it.</summary>
public class ShootingGalleryResultWindow : AbstractDialog
{
    private const float GlintDelay = 1.5f;

    public Rows<ShootingGalleryResultWindowRewardItem> rewardItems;

    /// <summary>For a practice that paid, and for one that didn't.</summary>
    public GameObject bigWindow;
    public GameObject smallWindow;

    // One for each layout.
    public List<Text> totalTargets = [];
    public List<Text> totalHeadshots = [];
    public List<Text> totalAccuracies = [];
    public List<Image> playerStyleImages = [];
    public List<Button> claimButtons = [];

    /// <summary>The first that fits is shown, else the last.</summary>
    public List<StyleItem> playerStyles = [];

    /// <summary>Signs beside the picture, for kinds that need one.</summary>
    public List<RewardSign> rewardAdditionalParams = [];

    private ShootingGalleryManager.ResultData _resultData = new(0, 0);
    private bool _isClaimed;

    private static RewardItemAsset? Reward => ShootingGalleryManager.Instance?.reward;

    public override void ShowSample()
    {
        if (ShootingGalleryManager.Instance is not { } range)
            return;
        for (var shot = 0; shot < 124; shot++)
        {
            range.AddShotAttempts();
            range.AddShotsOnTarget();
            range.AddHeadshots();
        }
        range.resultData.moneyEarned = 1248;
    }

    /// <summary>A bonus has raised the money.</summary>
    public void AddedRewardFromAd(int gain)
    {
        _resultData.moneyEarned += gain;
        AddedRewardListToSerialization();
    }

    /// <summary>Notes the money, should the program end before it is claimed.</summary>
    public void AddedRewardListToSerialization() => GameplayManager.KeepGalleryMoney(_resultData.moneyEarned);

    public string GetStyleSpriteName(int targets, float accuracy, int headshots) =>
        (playerStyles.Find(style => style.IsMatchStyle(targets, accuracy, headshots)) ?? playerStyles.LastOrDefault())?.spriteName ?? "";

    protected override void OnStarted()
    {
        foreach (var button in claimButtons)
            button.Clicked.Add(Claim);
        _resultData = ShootingGalleryManager.Instance?.resultData ?? _resultData;
        UpdateView();
        MainSoundManager.Instance.OrNone()?.PlayUISound(
            _resultData.CollectedAnything ? SoundKeys.SHOOTING_GALLERY_RESULT_BIG : SoundKeys.SHOOTING_GALLERY_RESULT_SMALL);
    }

    private static void Write(List<Text> texts, string name, string value) => texts.ForEach(text => text.Content = Localization.Labelled(name, value));

    private void UpdateView()
    {
        bigWindow.SetActive(_resultData.CollectedAnything);
        smallWindow.SetActive(!_resultData.CollectedAnything);
        var accuracy = (int)_resultData.GetShootAccuracyPercent();
        Write(totalTargets, MultiLanguages.TARGETS, $"{_resultData.shotsOnTarget}");
        Write(totalHeadshots, MultiLanguages.HEADSHOTS, $"{_resultData.headshots}");
        Write(totalAccuracies, MultiLanguages.ACCURACY, $"{accuracy}%");
        foreach (var image in playerStyleImages)
            image.SpriteName = GetStyleSpriteName(_resultData.shotsOnTarget, accuracy, _resultData.headshots);
        BuildRow();
        StartRoutine(BonusRewardItem.ApplyAll(rewardItems));
    }

    private void BuildRow()
    {
        if (Reward is not { } reward || _resultData.moneyEarned < 1 && reward.HasCount())
            return;
        var row = rewardItems.Add();
        row.Init(reward, _resultData.moneyEarned, rewardAdditionalParams.Find(icon => icon.type == reward.type)?.spriteName ?? "");
        row.GetComponentBelow<ActivateObjectWithDelay>(withHidden: true)?.SetDelayAndStart(GlintDelay);
        AddedRewardListToSerialization();
    }

    /// <summary>The window lives to the end of the frame, and only the first press counts.</summary>
    private void Claim()
    {
        if (_isClaimed)
            return;
        _isClaimed = true;
        BonusRewardItem.ApplyRest(rewardItems);
        GameplayManager.Instance.OrNone()?.PayGalleryMoney(_resultData.moneyEarned);
        OnBackClick?.Invoke();
    }

    /// <summary>A way to shoot, and the picture that makes fun of it.</summary>
    public class StyleItem
    {
        public MinMaxItem targetsRange = new();
        public MinMaxItem accuracyRange = new();
        public MinMaxItem headshotsRange = new();

        /// <summary>How many of the ranges must hold.</summary>
        public int targetResult;

        [SpriteKey] public string spriteName = "";

        public bool IsMatchStyle(int targets, float accuracy, int headshots) =>
            (targetsRange.Holds(targets) ? 1 : 0) + (accuracyRange.Holds(accuracy) ? 1 : 0) + (headshotsRange.Holds(headshots) ? 1 : 0) >= targetResult;
    }

    public class MinMaxItem
    {
        public float min;
        public float max = 1000000;

        public bool Holds(float value) => value >= min && value <= max;
    }
}
