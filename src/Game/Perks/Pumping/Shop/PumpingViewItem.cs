using System.Globalization;

namespace Korvath;

/// <summary>What the chosen step gives and costs.</summary>
public class PumpingViewItem : Component
{
    public readonly BindableEvent OnBuy = new();

    public GameObject iconRoot;
    public Image icon;
    public Image iconPumpingIndex;
    [SpriteKey] public List<string> pumpingIndexSprite = [];
    public Text decription;
    public Text levelText;
    public Button buyButton;
    public AlphaGroup buyGroup;
    public Text priceText;
    public Text coinsText;

    /// <summary>Says how many coins he lacks.</summary>
    public GameObject missingCoinsRoot;
    public Text missingCoinsText;

    private AbstractGroupPumping? group;
    private AbstractPumping? pumping;
    private FrameGate _gate;

    private static RoguelikeData Saved => PlayerDataManager.Data.RoguelikeData;

    public void Init(AbstractGroupPumping? group, AbstractPumping? pumping)
    {
        (this.group, this.pumping) = (group, pumping);
        UpdatePumping();
    }

    public void UpdatePumping()
    {
        coinsText.Content = AppUtilities.FormatMoneyToString(Saved.RCoin);
        iconRoot.SetActive(pumping is not null);
        buyButton.GameObject.SetActive(pumping is { IsMaxUpgrade: false });
        var missing = pumping is { IsMaxUpgrade: false } ? pumping.price - Saved.RCoin : 0;
        missingCoinsRoot.SetActive(missing > 0);
        missingCoinsText.Content = "- " + AppUtilities.FormatMoneyToString(missing);
        if (pumping is not { } step)
        {
            decription.Content = Localization.Instance.GetTextByKey("SELECT_PUMPING") ?? "";
            return;
        }
        icon.SpriteName = step.spriteName;
        iconPumpingIndex.SpriteName = PumpingUI.IndexSprite(group!, step, pumpingIndexSprite);
        decription.Content = step.GetDescription();
        levelText.Content = $"{step.CurrentLevelPumping}/{step.countMaxLevelPumping}";
        priceText.Content = step.price.ToString(CultureInfo.InvariantCulture);
        var isAffordable = Saved.RCoin >= step.price;
        buyGroup.Alpha = isAffordable ? 1 : ButtonItemCG.PaleAlpha;
        buyButton.Enabled = isAffordable;
    }

    /// <summary>Coins and level change together, and reach the disk together.</summary>
    public void Buy()
    {
        if (pumping is not { IsMaxUpgrade: false } step || Saved.RCoin < step.price || !_gate.Pass())
            return;
        var level = step.CurrentLevelPumping + 1;
        UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: Perks.Buy.{step.descriptionKey}.Level.{level}");
        Saved.RCoin -= step.price;
        Saved.Pumping.SetLevel(step.id, level);
        PlayerDataManager.SaveAtOnce();
        OnBuy.Raise();
        TutorialManager.Instance.OrNone()?.NextStage<RoguelikeTutorial_Perks>(RoguelikeTutorial_Perks.Stage.BuyPerk);
    }

    protected override void OnCreated()
    {
        buyButton.Clicked.Add(Buy);
        UpdatePumping();
    }
}
