using System.Globalization;
using Lesson = Korvath.RoguelikeTutorial_MinibaseWeaponShop;

namespace Korvath;

/// <summary>The counter of the camp: for coins a weapon of the run gets other effects or another level, or its effects become the player's for good.</summary>
public partial class MiniWeaponShopWindow : AbstractShopWindow
{
    private const int MostPerks = 3;

    public GameObject selectedRoot;
    public GameObject maxLevelRoot;
    public GameObject nothingHereRoot;

    /// <summary>Says of weapons that nobody sells here why they are shown.</summary>
    public GameObject nextPlaceText;

    public ButtonItemCG shuffleForRCoinButton = new();
    public ButtonItemCG upgradeForRCoinButton = new();
    public ButtonItemCG redeemForRCoinButton = new();
    public Text weaponShufflePriceText;
    public Text weaponUpgradePriceText;
    public Text weaponRcoinPriceText;
    public Button shuffleInfoButton;
    public Button upgradeInfoButton;
    public Button redeemInfoButton;
    public Button closeButton;
    public Button openBankButton;
    public Text coinsText;

    private FrameGate _gate;

    /// <summary>The stage of the lesson for which the prices are written.</summary>
    private int _pricedStage = TutorialManager.NoStage;

    public static MiniWeaponShopWindow? Instance => SceneInstance<MiniWeaponShopWindow>.Get();

    public bool CanUpgradeSelectedItem => Chosen is { } weapon && weapon.Level < DataOf(weapon).maxLevel;

    /// <summary>It has effects, and they aren't his yet.</summary>
    public bool CanRedeemSelectedItem => Chosen is { Ability.Count: > 0 } weapon && !IsRedeemed(weapon);

    /// <summary>The weapon in the middle is being worked on.</summary>
    public bool IsChanging => Card is { IsChanging: true };

    /// <summary>The first line about it. Its level and effects stand below.</summary>
    public RectTransform? Words => Card?.details.nameItem.Rect;

    private static bool IsLesson => TutorialManager.Instance.OrNone()?.IsActiveNow<Lesson>() == true;

    private static int LessonStage => TutorialManager.Instance.OrNone()?.GetCurrentStage<Lesson>() ?? TutorialManager.NoStage;

    private static RoguelikeBaseMission? Camp => GameplayManager.Instance.OrNone()?.mission.OrNone() as RoguelikeBaseMission;

    private static WeaponRoguelikeSetting Rules => RoguelikeManager.WeaponRoguelikeSetting;

    private WeaponWithAttributeShopViewItem? Card => _selectedItem.OrNone() as WeaponWithAttributeShopViewItem;

    private Weapon? Chosen => Card?.Weapon;

    public void LoadItems(MiniArsenalCategory category)
    {
        var isCarried = category == MiniArsenalCategory.Properties;
        Show(Camp is not { } camp ? [] : isCarried ? camp.Weapons : FindNextWeapons(camp), isCarried);
    }

    public override void ShowSample()
    {
        PlayerLocalDataController.Instance.SharedPlayerCoinTemp.Value = 55;
        Show([WeaponSamples.Found, WeaponSamples.Carried], isCarried: true);
    }

    public override void UpdateView(bool focused)
    {
        GetComponent<WindowKeys>()?.cursorStart = Card?.details.infoButton;
        coinsText.Content = AppUtilities.FormatMoneyToString(SharedPurse.Coins);
        nothingHereRoot.SetActive(currentItems.Count == 0);
        var weapon = currentItems.Count == 0 ? null : Chosen;
        var isFull = weapon is not null && !CanUpgradeSelectedItem;
        selectedRoot.SetActive(weapon is not null && IsRedeemed(weapon));
        maxLevelRoot.SetActive(isFull);
        Offer(shuffleForRCoinButton, weaponShufflePriceText, weapon is not null, weapon is null ? 0 : ReforgePrice(weapon), Lesson.Stage.Reforge);
        Offer(upgradeForRCoinButton, weaponUpgradePriceText, weapon is not null && !isFull, weapon is null || isFull ? 0 : UpgradePrice(weapon), Lesson.Stage.Upgrade);
        Offer(redeemForRCoinButton, weaponRcoinPriceText, weapon is not null && CanRedeemSelectedItem, weapon is null ? 0 : RedeemPrice(weapon), Lesson.Stage.Redeem);
    }

    protected override void OnStarted()
    {
        shuffleForRCoinButton.AddClickListener(Reforge);
        upgradeForRCoinButton.AddClickListener(Upgrade);
        redeemForRCoinButton.AddClickListener(Redeem);
        Explain(shuffleInfoButton, "SHUFFLE");
        Explain(upgradeInfoButton, "UPGRADE");
        Explain(redeemInfoButton, "REDEEM");
        openBankButton.Clicked.Add(OpenBank);
        PlayerLocalDataController.Instance.SharedPlayerCoinTemp.AddListenerAndRun(this, _ => UpdateView());
        if (Camp is not null)
            LoadItems(MiniArsenalCategory.Properties);
    }

    /// <summary>What is a present changes with the lesson, which may end while the window is open.</summary>
    protected override void OnUpdate()
    {
        if (LessonStage == _pricedStage)
            return;
        _pricedStage = LessonStage;
        UpdateView();
    }

    private static void OpenBank()
    {
        if (UIManager.MiniBankWindow() is MiniBankWindow bank)
            bank.StartCategory = BankItemCategory.RCoin;
    }

    /// <summary>Those that are found more often stand first.</summary>
    private static List<Weapon> FindNextWeapons(RoguelikeBaseMission camp) =>
        [.. Rules.GetNextWeapons().OrderByDescending(camp.CurrentLocationWeapons.Contains).ThenByDescending(static weapon => weapon.power)
            .Select(static weapon => new Weapon(weapon.itemID, Math.Min(Rules.GetNextLocationLevel(), weapon.maxLevel)))];

    private static WeaponItemData DataOf(Weapon weapon) => (WeaponItemData)Inventory.Instance!.GetItemDataByItemID(weapon.ID)!;

    /// <summary>These effects are his for good, from this run or an earlier one.</summary>
    public static bool IsRedeemed(Weapon weapon) => weapon.Ability.Count > 0 && weapon.Equals(FindKept(weapon));

    /// <summary>The weapon as it would be at home if the run ended now.</summary>
    private static Weapon FindKept(Weapon weapon) =>
        GameplayManager.Instance.OrNone()?.levelResultData.purshasedAbilityWeapon.Find(earlier => earlier.ID == weapon.ID && earlier.Ability.Count > 0)
            ?? weapon.Clone(PlayerDataManager.Data.AbilityWeapons.GetAbilityByWeaponID(weapon.ID).Data);

    private static int ReforgePrice(Weapon weapon) => IsFree(Lesson.Stage.Reforge) ? 0 : DataOf(weapon).GetPrice(weapon.Level).priceShuffle;

    private static int UpgradePrice(Weapon weapon) => IsFree(Lesson.Stage.Upgrade) ? 0 : DataOf(weapon).GetPrice(weapon.Level).priceUpgrades;

    private static int RedeemPrice(Weapon weapon) => IsFree(Lesson.Stage.Redeem) ? 0 : Rules.GetPrice(DataOf(weapon).power, weapon.Ability.Count);

    /// <summary>The first of each is a present.</summary>
    private static bool IsFree(int stageOfLesson) => IsLesson && LessonStage <= stageOfLesson;

    /// <summary>Pale is also what the lesson hasn't come to yet.</summary>
    private static void Offer(ButtonItemCG button, Text priceText, bool isShown, int price, int stageOfLesson)
    {
        button.SetActive(isShown);
        button.SetButtonState(SharedPurse.Coins >= price && (!IsLesson || LessonStage >= stageOfLesson));
        priceText.Content = price.ToString(CultureInfo.InvariantCulture);
    }

    private static void Explain(Button button, string key) => button.Clicked.Add(() =>
    {
        if (!IsLesson)
            UIManager.OneButtonDialog(TextOf(key).ToUpperInvariant(), TextOf(key + "_DESC"), TextOf("OK"), singleWindow: false);
    });

    private static string TextOf(string key) => Localization.Instance.GetTextByKey(key) ?? "";

    private void Show(List<Weapon> weapons, bool isCarried)
    {
        currentItems.Clear();
        scrollRectSnap.ClearScroll(destroyGameobjects: false);
        foreach (var weapon in weapons)
            if (Inventory.Instance.OrNone()?.GetItemDataByItemID(weapon.ID) is WeaponItemData { category: not WeaponItemCategory.Other })
                ((WeaponWithAttributeShopViewItem)currentItems.Add()).Init(weapon, isCarried);
        nextPlaceText.SetActive(!isCarried && currentItems.Count > 0);
        ShowCards(isCarried && IsLesson ? FindPupil() : 0);
        if (currentItems.Count == 0)
            UpdateView(false);
    }

    /// <summary>The weapon for the lesson: the weakest that has effects and can still be raised, since on that one the player sees most.</summary>
    private int FindPupil()
    {
        var cards = currentItems.Cast<WeaponWithAttributeShopViewItem>().Select(static (card, place) => (card.Weapon, place)).Where(static card => card.Weapon is not null).ToList();
        var best = cards.FindAll(static card => card.Weapon!.Level < DataOf(card.Weapon).maxLevel && card.Weapon.Ability.Count > 0);
        return (best.Count > 0 ? best : cards).OrderBy(static card => card.Weapon!.Ability.Count == 0)
            .ThenBy(static card => SelectWeaponUI.GetRunPower(DataOf(card.Weapon!), card.Weapon!.Level, card.Weapon.Ability.Count))
            .Select(static card => card.place).FirstOrDefault();
    }

    /// <summary>What he carries takes its new level and effects.</summary>
    public override void Close()
    {
        base.Close();
        WeaponItemsManager.Instance.OrNone()?.UpdateWeaponsParams();
    }
}
