namespace Korvath;

/// <summary>Shows what the player gets, and gives it when he takes it. Whether it is still due only the record knows, for a window can open twice:
/// who opens it looks there and notes that it is paid, and both reach the disk together.</summary>
public class RewardWindow : AbstractDialog
{
    private const int RowLength = 5;
    private const float CellPace = 0.15f;
    private const float LoopDelay = 0.4f;

    /// <summary>Tells what for, where the window before it may have gone unread.</summary>
    public LocalizationText headline;

    public Button claimButton;

    /// <summary>The cells of the first row and of the second.</summary>
    public Rows<TournamentRewardItem> rewardItemPrefab;
    public Rows<TournamentRewardItem> furtherItems;

    public Rows<TournamentRewardItem> extraItems;
    public GameObject extraRoot;

    /// <summary>All cells. They shrink where there are too many for their room.</summary>
    public Column cells;

    public SoundEventItem getRewardLoopSound = new();

    private List<RewardItemAsset> _rewards = [];
    private List<RewardItemAsset> _extraRewards = [];
    private float _multiplier = 1;
    private Func<bool> _take = static () => true;
    private bool _isClaimed;

    /// <summary>Tickets are neither shown nor given before the player has a use for them.</summary>
    public static bool CanTakeReward(RewardItemAsset rewardItem) => !rewardItem.IsTicket() || RoguelikeManager.IsUnlockedDropTickets;

    public void Init(List<RewardItemAsset> rewards, List<RewardItemAsset> extraRewards, float multiplier, Func<bool> take)
    {
        _take = take;
        _rewards = Choose(rewards);
        _extraRewards = Choose(extraRewards);
        _multiplier = multiplier;
        if (_rewards.Count + _extraRewards.Count == 0)
        {
            Claim();
            return;
        }
        ShowCells();
        claimButton.Clicked.Add(Claim);
        StartRoutine(PlayRewardSound());
    }

    public override void ShowSample() => StartRoutine(ShowMany());

    protected override void OnDisabled()
    {
        getRewardLoopSound.Stop(SoundStop.AtOnce);
        base.OnDisabled();
    }

    protected override void OnDestroyed()
    {
        getRewardLoopSound.Release();
        base.OnDestroyed();
    }

    private IEnumerator<Wait> ShowMany()
    {
        yield return Wait.Until(static () => SkinManager.IsLoaded);
        var names = (string[])["Daily_Money_3", "Daily_Gears_15", "Daily_Skin_3", "Daily_Supplies", "Daily_Medkits_3", "Daily_Gears_5", "Daily_Skin_2", "Daily_Money_1"];
        Init([.. names.Select(Resources.Asset<RewardItemAsset>).OfType<RewardItemAsset>()], [Resources.Asset<RewardItemAsset>("Daily_Gears_15")!], 4000, _take);
    }

    /// <summary>What he really gets: shown and given is the same.</summary>
    private static List<RewardItemAsset> Choose(List<RewardItemAsset> rewards) =>
        [.. rewards.OfType<RewardItemAsset>().Select(static reward => reward.Draw()).Where(static reward => !reward.IsEmpty && CanTakeReward(reward))];

    private void ShowCells()
    {
        var firstRow = Math.Min(RowLength, _rewards.Count);
        rewardItemPrefab.Show(firstRow, (cell, place) => Fill(cell, _rewards, place, place));
        furtherItems.Show(_rewards.Count - firstRow, (cell, place) => Fill(cell, _rewards, firstRow + place, firstRow + place));
        extraItems.Show(_extraRewards.Count, (cell, place) => Fill(cell, _extraRewards, place, _rewards.Count + place));
        extraRoot.SetActive(_extraRewards.Count > 0);
        cells.Arrange();
        var room = ((RectTransform)cells.Transform.Parent!).Size;
        cells.Transform.LocalScale = new Vector3(MathF.Min(1, MathF.Min(room.X / cells.Rect.Width, room.Y / cells.Rect.Height)));
    }

    private void Fill(TournamentRewardItem cell, List<RewardItemAsset> rewards, int place, int turn)
    {
        cell.Init(rewards[place], _multiplier, showAnimation: rewards == _extraRewards);
        cell.DropIn(turn * CellPace);
    }

    private IEnumerator<Wait> PlayRewardSound()
    {
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.YOUR_REWARD);
        getRewardLoopSound.Init();
        getRewardLoopSound.UpdateAttributes(GameObject);
        yield return Wait.Seconds(LoopDelay);
        getRewardLoopSound.Play();
    }

    /// <summary>The window lives to the end of the frame, and only the first press counts.</summary>
    private void Claim()
    {
        if (_isClaimed)
            return;
        _isClaimed = true;
        if (_take())
            foreach (var reward in _rewards.Concat(_extraRewards))
                RewardCredit.Give(reward, _multiplier);
        OnBackClick?.Invoke();
        PlayerDataManager.SaveAtOnce();
    }
}
