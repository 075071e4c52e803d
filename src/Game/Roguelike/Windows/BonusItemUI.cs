using System.Globalization;

namespace Korvath;

/// <summary>A perk on a card: one to choose, or one that the player has.</summary>
public class BonusItemUI : Component
{
    /// <summary>The picture of a supply, and that of anything else, which has a frame too.</summary>
    public Image spriteRegularity;
    public Image spriteAbility;
    public GameObject maskAbility;

    /// <summary>Ultimates are rare.</summary>
    public GameObject maskUltimate;
    public Text text;
    public Image miniIcon;

    /// <summary>Where there is no room for the description.</summary>
    [Optional] public Button infoButton;
    [Optional] public Text countText;

    /// <summary>What it does, where there is room; the name of a supply says it all.</summary>
    [Optional] public PerkDescriptionView description;
    [OnSameElement, Optional] public Button buttonSelect;

    /// <summary>The choice only ends with it: the run stays where it is.</summary>
    [RunTime] public bool onlyClose;

    private int count;

    public AbstractBonus? Bonus { get; private set; }

    public void Init(AbstractBonus perk, bool onlyClose)
    {
        this.onlyClose = onlyClose;
        Init(perk);
    }

    public void Init(AbstractBonus perk)
    {
        Bonus = perk;
        (perk.regularity ? spriteRegularity : spriteAbility).SetAddressableSprite(PictureOf(perk));
        spriteRegularity.GameObject.SetActive(perk.regularity);
        spriteAbility.GameObject.SetActive(!perk.regularity);
        maskAbility.SetActive(!perk.regularity);
        maskUltimate.SetActive(perk is AbstractUltimateBonus);
        text.Content = Localization.Capitals(perk.GetText());
        miniIcon.GameObject.SetActive(perk.miniSpriteName.Length > 0);
        if (perk.miniSpriteName.Length > 0)
            miniIcon.SetAddressableSprite(perk.miniSpriteName);
        infoButton.OrNone()?.GameObject.SetActive(perk.ShowDescription);
        description.OrNone()?.Show(perk.ShowDescription ? perk : null);
        count = 1;
        if (countText.Exists())
            countText.Content = "";
    }

    /// <summary>Those that have none of their own share one.</summary>
    public static string PictureOf(AbstractBonus perk) => perk.GetSpriteName() is { Length: > 0 } picture ? picture : "icon_up";

    /// <summary>The same perk once more.</summary>
    public void AddCount(int value)
    {
        count += value;
        if (countText.Exists())
            countText.Content = "×" + count.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnCreated()
    {
        infoButton.OrNone()?.Clicked.Add(OnShowDescription);
        buttonSelect.OrNone()?.Clicked.Add(OnSelect);
    }

    private void OnShowDescription()
    {
        if (Bonus is { } perk)
            UIManager.AbilityDescriptionWindow(perk);
    }

    /// <summary>There is room for one ultimate.</summary>
    private void OnSelect()
    {
        if (GetComponentAbove<SelectionBonusWindow>() is { IsNew: true })
            return;
        if (Bonus is AbstractUltimateBonus && GameplayManager.Abilities.Contains<AbstractUltimateBonus>())
            UIManager.PopupWindow("SELECT_ULTA_HEADER", Localization.Instance.GetTextByKey("SELECT_ULTA_DESK") ?? "", "YES", "NO", Select, null);
        else
            Select();
    }

    private void Select()
    {
        if (Bonus is { } perk)
            GetComponentAbove<SelectionBonusWindow>()?.Choose(perk, onlyClose);
    }
}
