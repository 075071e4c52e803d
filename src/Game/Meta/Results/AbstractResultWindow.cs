namespace Korvath;

/// <summary>A window that closes a fight and lists what it brought.</summary>
public abstract class AbstractResultWindow : AbstractDialog
{
    /// <summary>Raised whenever a result window goes.</summary>
    public static readonly BindableEvent onWindowClosed = new();

    /// <summary>Seconds of game time from one row's appearance to the next one's.</summary>
    private const float RowPace = 0.3f;

    private const float RowEntrance = 0.35f;
    private const float CoverFade = 1;

    /// <summary>Seconds between the glints of two rows.</summary>
    protected const float GlintPace = 1.5f;

    public Rows<AbstractWindowRewardItem> rewardItems;

    protected LevelResultData _levelResultData = new();
    protected int _rewardedVideoShowCount;

    /// <summary>Builds texts and rows from the result.</summary>
    protected abstract void UpdateView();

    /// <summary>Credits what the window shows.</summary>
    protected abstract void SaveResultData();

    /// <summary>A level that brought something of every kind.</summary>
    public override void ShowSample()
    {
        PlayerDataManager.Data.Portals = 3;
        if (GameplayManager.Instance.OrNone() is { } game)
            game.levelResultData = new LevelResultData
            {
                battleMoneyEarned = 12480, battleMoneyMaxAd = 12480, battleDetailCollected = 128, battleSkinCollected = 12, battleTicketsCollected = 15,
                battleRCoinEarned = 40, battleZombieKilled = 1234, battleWavesPassed = 18, purshasedWeapons = [WeaponItemsManager.Instance.OrNone()?.items[0].itemData.itemID ?? 0],
            };
    }

    /// <summary>A row's bonus has been applied.</summary>
    public void AddRewardedVideoShowCount() => _rewardedVideoShowCount++;

    /// <summary>Gives the player his controls back, unless he is dead: then he gets them when he rises.</summary>
    protected override void OnDisabled()
    {
        if (PlayerHealthController.Instance.OrNone() is not { isDead: true })
            base.OnDisabled();
        onWindowClosed.Raise();
    }

    /// <summary>What the fight brought of this kind.</summary>
    protected int GetRewardValue(RewardType type) => type switch
    {
        RewardType.Money => _levelResultData.battleMoneyEarned,
        RewardType.TimeMachinePart => _levelResultData.battleDetailCollected,
        RewardType.WeaponSkin => _levelResultData.battleSkinCollected,
        RewardType.RCoin => _levelResultData.battleRCoinEarned,
        RewardType.Tickets => _levelResultData.battleTicketsCollected,
        _ => 0,
    };

    /// <summary>The player comes home behind a cover. He is to miss nothing, so all waits until it thins out.</summary>
    protected IEnumerator<Wait> Present(GameObject stage, string sound)
    {
        if (IsCovered())
        {
            stage.SetActive(false);
            yield return Wait.Until(static () => !IsCovered());
            yield return Wait.Seconds(CoverFade);
            stage.SetActive(true);
        }
        UpdateView();
        MainSoundManager.Instance.OrNone()?.PlayUISound(sound);
    }

    private static bool IsCovered() => LoadingBarView.Instance.OrNone()?.IsCovering == true;

    /// <summary>One more row, which appears after those before it.</summary>
    protected T AddRow<T>(AbstractWindowRewardItem? donor) where T : AbstractWindowRewardItem
    {
        var start = rewardItems.Count * RowPace;
        var row = (T)rewardItems.Add(donor);
        AppUtilities.AnimateAlpha(row.content, 0, 1, RowEntrance, start, EasingType.easeOutSine, false);
        AppUtilities.AnimateScale(row.content.GameObject, 1.25f, 1, RowEntrance, start, EasingType.easeOutBack, false,
            static () => MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.RESULT_WINDOW_ROW));
        return row;
    }
}
