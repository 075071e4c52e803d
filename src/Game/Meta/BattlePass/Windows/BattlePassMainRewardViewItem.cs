namespace Korvath;

/// <summary>One cell of a station: still ahead, ready to be taken, or taken.</summary>
public class BattlePassMainRewardViewItem : AbstractBattlePassCell, IChosenCard
{
    private const float EmptyAlpha = 0.3f;
    private const float ClaimedAlpha = 0.5f;

    public Image subImage;
    public AlphaGroup subCG;
    public AlphaGroup iconCG;

    /// <summary>All that tells of a reward.</summary>
    public GameObject elementsRoot;

    public GameObject subStackObject;
    public GameObject specialObject;
    public GameObject lockObject;
    public GameObject nameTextRoot;
    public GameObject claimedObject;
    public GameObject glassFxObject;

    [SpriteKey] public string defaultSubSpriteName = "pass/cell";
    [SpriteKey] public string selectedSubSpriteName = "pass/cell_present";
    [SpriteKey] public string specialSubSpriteName = "pass/cell_special";

    public Button claimButton;

    /// <summary>Lists what a cell holds that is still ahead.</summary>
    public Button infoButton;

    private BattlePassItemData? _data;
    private BattlePassRewardItem _currentRewardItem = new();
    private bool _isPremium;
    private BattlePassMainWindow? _road;

    /// <summary>The player has earned it and not taken it yet.</summary>
    public bool IsClaimable => _currentRewardItem.HasPreview && IsUnlocked && !IsClaimed;

    /// <summary>It is still ahead and holds more than its picture shows.</summary>
    public bool IsListable => !IsUnlocked && _currentRewardItem.rewards.Count > 1;

    public bool IsSelected => _road.OrNone()?.Listable == this;

    private static BattlePassSave Saved => PlayerDataManager.Data.BattlePass;

    private bool IsUnlocked => _data is not null && (_currentRewardItem.alwaysUnlocked || Saved.Level >= _data.level);

    private bool IsClaimed => _data is not null && (_isPremium ? Saved.IsPremiumRewardClaimed(_data.level) : Saved.IsFreeRewardClaimed(_data.level));

    public void Init(BattlePassItemData data, bool isPremium)
    {
        (_data, _isPremium, _currentRewardItem) = (data, isPremium, data.CellOf(isPremium));
        UpdateView();
    }

    public void UpdateView()
    {
        var isFilled = _currentRewardItem.HasPreview;
        elementsRoot.SetActive(isFilled);
        subCG.Alpha = isFilled ? 1 : EmptyAlpha;
        glassFxObject.SetActive(IsClaimable);
        if (!isFilled || _data is null)
            return;
        subStackObject.SetActive(_currentRewardItem.rewards.Count > 1);
        specialObject.SetActive(_data.isSpecial);
        lockObject.SetActive(!IsUnlocked);
        subImage.SpriteName = _data.isSpecial ? specialSubSpriteName : Saved.Level == _data.level ? selectedSubSpriteName : defaultSubSpriteName;
        Show(_currentRewardItem.GetPreviewReward()!);
        nameTextRoot.SetActive(!IsClaimed);
        UpdateClaimView();
    }

    public void UpdateClaimView()
    {
        claimButton.GameObject.SetActive(IsClaimable);
        glassFxObject.SetActive(IsClaimable);
        claimedObject.SetActive(IsUnlocked && IsClaimed);
        infoButton.GameObject.SetActive(IsListable);
        iconCG.Alpha = IsClaimed ? ClaimedAlpha : 1;
        if (!IsClaimed)
            return;
        skinPartsRoot.SetActive(false);
        duplicateMark.Show(null); // he has it from here
    }

    public void OpenClaim()
    {
        if (IsClaimable && UIManager.BattlePassRewardWindow(_data!, _isPremium).Exists())
            TutorialManager.Instance.OrNone()?.NextStage<BattlePassTutorial>(BattlePassTutorial.Stage.OpenPrize);
    }

    private void ListRewards() =>
        UIManager.OfferInfoWindow($"{MultiLanguages.LEVEL} {_data?.level}", _currentRewardItem.rewards.ConvertAll(static entry => entry.reward));

    protected override void OnCreated() => _road = GetComponentAbove<BattlePassMainWindow>(withHidden: true);

    protected override void OnStarted()
    {
        claimButton.Clicked.Add(OpenClaim);
        infoButton.Clicked.Add(ListRewards);
        BattlePassManager.OnPurchaseLevel.Add(UpdateView);
        BattlePassRewardWindow.onRewardClaimed.Add(UpdateView);
    }

    protected override void OnDestroyed()
    {
        BattlePassManager.OnPurchaseLevel.Remove(UpdateView);
        BattlePassRewardWindow.onRewardClaimed.Remove(UpdateView);
    }
}
