using System.Globalization;

namespace Korvath;

/// <summary>Spare: the counter of the camp does it, <see cref="MiniWeaponShopWindow"/>. Makes the effects of weapons that the player carries in a run his for good. For those on which he has some already he is asked which he wants.</summary>
public class BuyWeaponRoguelikeWindow : AbstractDialog
{
    private const int LastSlot = 5;

    /// <summary>The weapons with effects, those with the fewest first.</summary>
    public Rows<WeaponItemUI> prefab;
    public SelectWeaponUI selectWeaponView;
    public Button buyButton;
    public AlphaGroup buyGroup;
    public Text buyPrice;

    /// <summary>Seen in place of the button.</summary>
    public GameObject purchased;
    public GameObject nothingHereRoot;
    public Text coinsText;
    public Button exitButton;

    /// <summary>Offers coins for a film, once.</summary>
    public GameObject bottonSub;
    public Text addRCoinText;
    public UI.UnifiedAdButton adButton;

    /// <summary>What he has beside what he would get.</summary>
    public GameObject selectWeaponRoot;
    public SelectWeaponUI selectOurs;
    public SelectWeaponUI selectTheirs;
    public Button selectOursButton;
    public Button selectTheirsButton;
    public Text theirsPrice;

    private WeaponItemUI? currentWeapon;
    private FrameGate _gate;

    private static RoguelikeData Saved => PlayerDataManager.Data.RoguelikeData;

    private static int CoinsForFilm => RoguelikeManager.RoguelikeMissionData.countRCoinAd;

    private static LevelResultData? Run => GameplayManager.Instance.OrNone()?.levelResultData;

    public override void ShowSample()
    {
        Saved.RCoin = 1234;
        Show([WeaponSamples.Carried, WeaponSamples.Found]);
    }

    public void UpdateWeapons() => Show([.. Enumerable.Range(1, LastSlot).Select(RoguelikeManager.Items.GetWeaponBySlot).OfType<Weapon>()
        .Where(static weapon => weapon.Ability.Count > 0).OrderBy(static weapon => weapon.Ability.Count).ThenBy(static weapon => GetPower(weapon.ID, weapon.Skin))]);

    /// <summary>In the hub, with what the player has made of it there.</summary>
    public static int GetPower(int weaponID, int skinID) =>
        ShownWeapon.Find(weaponID, skinID) is { } shown ? WeaponShopViewItem.GetPower(shown.Data, shown.Skin) : 0;

    public void OnClickWeapon(WeaponItemUI card)
    {
        currentWeapon.OrNone()?.OnSelected(false);
        currentWeapon = card;
        card.OnSelected(true);
        var weapon = card.Weapon!;
        card.IsPurchased = Run?.IsAbilityWeaponPurshased(weapon) == true;
        selectWeaponView.Init(weapon.ID, weapon.Ability.Data, weapon.Skin, RoguelikeManager.RoguelikeMissionData.countAddDetailSkin);
        var isAffordable = Saved.RCoin >= card.Price;
        coinsText.Content = AppUtilities.FormatMoneyToString(Saved.RCoin);
        buyPrice.Content = theirsPrice.Content = card.Price.ToString(CultureInfo.InvariantCulture);
        buyGroup.Alpha = isAffordable ? 1 : ButtonItemCG.PaleAlpha;
        buyButton.Interactable = isAffordable;
        buyButton.GameObject.SetActive(!card.IsPurchased);
        purchased.SetActive(card.IsPurchased);
    }

    public void Buy(WeaponItemUI card)
    {
        if (Saved.RCoin < card.Price || card.IsPurchased)
            return;
        var weapon = card.Weapon!;
        if (PlayerDataManager.Data.AbilityWeapons.GetAbilityByWeaponID(weapon.ID) is { Count: > 0 } owned)
        {
            selectOurs.Init(weapon.ID, owned.Data, PlayerDataManager.Data.Skins.GetWeaponSkinUsed(weapon.ID));
            selectTheirs.Init(weapon.ID, weapon.Ability.Data, weapon.Skin);
            selectWeaponRoot.SetActive(true);
        }
        else
            BuyCurrentWeapon();
    }

    /// <summary>While a run is on the player's record isn't written, so they are noted in the run's result, which pays them out. Coins and note are stored together.</summary>
    public void BuyCurrentWeapon()
    {
        if (currentWeapon.OrNone() is not { IsPurchased: false, Weapon: { } weapon } card || Saved.RCoin < card.Price || Run is not { } run || !_gate.Pass())
            return;
        if (!SharedPurse.Pay(card.Price))
            return;
        run.AddAbilityWeaponPurshased(weapon.Clone());
        RoguelikeManager.SaveProgress();
        Preferences.Write();
        UniversalEventManager.Instance.OrNone()?.AddEvent($"RogueLike: GunWindow.Buy.Star.{weapon.Ability.Count}");
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_WEAPON_CHANGE);
        OnClickWeapon(card);
    }

    protected override void OnStarted()
    {
        buyButton.Clicked.Add(() => Buy(currentWeapon!));
        adButton.AddClickListener(Watch);
        adButton.SetAdButtonText(Localization.Capitals(MultiLanguages.FREE_AD));
        addRCoinText.Content = Localization.Fill(MultiLanguages.RECEIVE_RCOIN, CoinsForFilm);
        selectOursButton.Clicked.Add(() => selectWeaponRoot.SetActive(false));
        selectTheirsButton.Clicked.Add(() =>
        {
            selectWeaponRoot.SetActive(false);
            BuyCurrentWeapon();
        });
        if (prefab.Count == 0)
            UpdateWeapons();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_WEAPON_EFFECTS_WINDOW_OPEN);
    }

    private void Watch()
    {
        Report("Start");
        UniversalAdManager.Instance.OrNone()?.rewardedVideo.Show(TakeCoins, () => Report("Fail"), () => Report("Close"), () => Report("Click"));
    }

    private void TakeCoins()
    {
        SharedPurse.Add(CoinsForFilm);
        RoguelikeManager.SaveProgress();
        Preferences.Write();
        Report("Finish");
        if (!this.Exists())
            return;
        bottonSub.SetActive(false);
        coinsText.Content = AppUtilities.FormatMoneyToString(Saved.RCoin);
        if (currentWeapon.OrNone() is { } card)
            OnClickWeapon(card);
    }

    private void Report(string state) => UniversalAdManager.SendRewardedVideoAnalytics(state, windowTag);

    private void Show(List<Weapon> weapons)
    {
        var isExplained = !TutorialManager.isRoguelikeMinibaseTutorialCompleted;
        prefab.Show(weapons.Count, (card, i) => card.Init(weapons[i], OnClickWeapon, isTutorialPrice: isExplained && i == 0));
        var isEmpty = weapons.Count == 0;
        nothingHereRoot.SetActive(isEmpty);
        selectWeaponView.GameObject.SetActive(!isEmpty);
        buyButton.GameObject.SetActive(!isEmpty);
        purchased.SetActive(false);
        coinsText.Content = AppUtilities.FormatMoneyToString(Saved.RCoin);
        if (!isEmpty)
            OnClickWeapon(prefab[0]);
    }
}
