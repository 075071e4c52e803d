using System.Globalization;

namespace Korvath;

/// <summary>A station of the road: the level's number between its two cells, and the line to the next one.</summary>
public class BattlePassMainViewItem : Component
{
    public BattlePassMainRewardViewItem freeRewardView;
    public BattlePassMainRewardViewItem premiumRewardView;

    public Image levelSubImage;
    [SpriteKey] public string defaultSubSpriteName = "pass/stop";
    [SpriteKey] public string reachedSubSpriteName = "pass/stop_reached";
    [SpriteKey] public string specialSubSpriteName = "pass/stop_special";
    public Text levelText;
    public Image progressImage;

    /// <summary>The line. The window lays it below all stations, and it goes with this one.</summary>
    public GameObject progressRoot;

    public GameObject specialGlowObject;

    private BattlePassItemData? _currentData;

    public BattlePassItemData? CurrentData => _currentData;

    /// <summary>What the player can take here, the larger first.</summary>
    public BattlePassMainRewardViewItem? Claimable =>
        premiumRewardView.IsClaimable ? premiumRewardView : freeRewardView.IsClaimable ? freeRewardView : null;

    public BattlePassMainRewardViewItem? Listable =>
        premiumRewardView.IsListable ? premiumRewardView : freeRewardView.IsListable ? freeRewardView : null;

    private static BattlePassSave Saved => PlayerDataManager.Data.BattlePass;

    public void Init(BattlePassItemData itemData)
    {
        _currentData = itemData;
        freeRewardView.Init(itemData, isPremium: false);
        premiumRewardView.Init(itemData, isPremium: true);
        UpdateView();
    }

    public void UpdateView()
    {
        if (_currentData is not { } data)
            return;
        levelSubImage.SpriteName = Saved.Level >= data.level ? reachedSubSpriteName : data.isSpecial ? specialSubSpriteName : defaultSubSpriteName;
        specialGlowObject.SetActive(data.isSpecial);
        levelText.Content = data.level.ToString(CultureInfo.InvariantCulture);
        progressImage.FillAmount = Saved.Level > data.level ? 1
            : Saved.Level == data.level ? BattlePassManager.Instance.OrNone()?.GetShare(new BattlePassPlace(data.level, Saved.Experience)) ?? 0
            : 0;
    }

    /// <summary>Brings the line to where the station stands.</summary>
    public void PlaceLine() => progressRoot.Rect.AnchoredPosition = this.Rect.AnchoredPosition;

    protected override void OnStarted() => BattlePassManager.OnPurchaseLevel.Add(UpdateView);

    protected override void OnDestroyed()
    {
        BattlePassManager.OnPurchaseLevel.Remove(UpdateView);
        Destroy(progressRoot);
    }
}
