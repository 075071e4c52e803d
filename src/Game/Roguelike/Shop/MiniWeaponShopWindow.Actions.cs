namespace Korvath;

// What is done to a weapon. Payment and change are stored together, in the run's own record.
public partial class MiniWeaponShopWindow
{
    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>Other effects, never the same again.</summary>
    private void Reforge()
    {
        if (Ready() is not { } weapon || !SharedPurse.Pay(DataOf(weapon).GetPrice(weapon.Level).priceShuffle))
            return;
        var perks = Rules.GetBonuses(DataOf(weapon), weapon.Level, 0, MostPerks, weapon.Ability.Data);
        weapon.ClearAbility();
        weapon.Ability.Add(perks);
        weapon.SetSkin(Rules.GetWeaponSkinID(weapon.ID, perks.Count));
        SkinManager.Instance.OrNone()?.SetSkin(weapon.ID, weapon.Skin);
        ShowChange();
        Store.ReforgeCount.Increase();
        Report($"Reforge.Count.{Store.ReforgeCount.Value}");
        Teach(5);
    }

    private void Upgrade()
    {
        if (Ready() is not { } weapon || !CanUpgradeSelectedItem || !SharedPurse.Pay(DataOf(weapon).GetPrice(weapon.Level).priceUpgrades))
            return;
        weapon.UpgradeLeve();
        ShowChange();
        Store.UpdateCount.Increase();
        Report($"LevelUp.Count.{Store.UpdateCount.Value}");
        Teach(7);
    }

    /// <summary>Whoever has effects on this weapon already is asked which he wants.</summary>
    private void Redeem()
    {
        if (Ready() is not { Ability.Count: > 0 } weapon || SharedPurse.Coins < RedeemPrice(weapon))
            return;
        var owned = GameplayManager.Instance.OrNone()?.levelResultData.purshasedAbilityWeapon.Find(earlier => earlier.ID == weapon.ID && earlier.Ability.Count > 0)
            ?? weapon.Clone(PlayerDataManager.Data.AbilityWeapons.GetAbilityByWeaponID(weapon.ID).Data);
        if (owned.Ability.Count == 0)
            BuyEffects(weapon);
        else if (UIManager.SelectionWeaponWindow(weapon, weapon.Skin, owned, owned.Skin) is { } question)
        {
            question.OnTake += () => BuyEffects(weapon);
            question.OnLeft += static () => Teach(9);
        }
    }

    private void BuyEffects(Weapon weapon)
    {
        if (GameplayManager.Instance.OrNone()?.levelResultData is not { } run || run.IsAbilityWeaponPurshased(weapon) || !SharedPurse.Pay(RedeemPrice(weapon)))
            return;
        run.AddAbilityWeaponPurshased(weapon.Clone());
        ShowChange();
        Teach(9);
        Report($"Buy.Star.{weapon.Ability.Count}");
    }

    /// <summary>The chosen weapon, unless it is changing, or this frame has had its press.</summary>
    private Weapon? Ready() => Card is { IsChanging: false } && _gate.Pass() ? Chosen : null;

    private void ShowChange()
    {
        RoguelikeManager.SaveProgress();
        Preferences.Write();
        Card?.AnimateTransformation();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_WEAPON_CHANGE);
        UpdateView(focused: true);
    }

    private static void Report(string what) => UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: MiniBase.Arsenal." + what);

    private static void Teach(int stage) => TutorialManager.Instance.OrNone()?.NextStage<RoguelikeTutorial_MinibaseWeaponShop>(stage);
}
