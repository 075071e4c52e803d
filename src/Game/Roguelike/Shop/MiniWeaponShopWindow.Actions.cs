using Lesson = Korvath.RoguelikeTutorial_MinibaseWeaponShop;

namespace Korvath;

// What is done to a weapon. Payment and change are stored together, in the run's own record.
public partial class MiniWeaponShopWindow
{
    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    /// <summary>Other effects, never the same again. What is forged in the lesson always has some to keep.</summary>
    private void Reforge()
    {
        if (Ready(Lesson.Stage.Reforge) is not { } weapon || !SharedPurse.Pay(ReforgePrice(weapon)))
            return;
        var (least, most) = !IsLesson ? (0, MostPerks) : weapon.Ability.Count > 1 ? (MostPerks, MostPerks) : (MostPerks - 1, MostPerks - 1);
        var perks = Rules.GetBonuses(DataOf(weapon), weapon.Level, least, most, weapon.Ability.Data);
        weapon.ClearAbility();
        weapon.Ability.Add(perks);
        weapon.SetSkin(Rules.GetWeaponSkinID(weapon.ID, perks.Count));
        SkinManager.Instance.OrNone()?.SetSkin(weapon.ID, weapon.Skin);
        ShowChange();
        Store.ReforgeCount.Increase();
        Report($"Reforge.Count.{Store.ReforgeCount.Value}");
        Teach(Lesson.Stage.Reforge);
    }

    private void Upgrade()
    {
        if (Ready(Lesson.Stage.Upgrade) is not { } weapon || !CanUpgradeSelectedItem || !SharedPurse.Pay(UpgradePrice(weapon)))
            return;
        weapon.UpgradeLeve();
        ShowChange();
        Store.UpdateCount.Increase();
        Report($"LevelUp.Count.{Store.UpdateCount.Value}");
        Teach(Lesson.Stage.Upgrade);
    }

    /// <summary>Whoever has effects on this weapon already is asked which he wants.</summary>
    private void Redeem()
    {
        if (Ready(Lesson.Stage.Redeem) is not { Ability.Count: > 0 } weapon || SharedPurse.Coins < RedeemPrice(weapon))
            return;
        var owned = FindKept(weapon);
        if (owned.Ability.Count == 0)
            BuyEffects(weapon);
        else if (UIManager.SelectionWeaponWindow(weapon, weapon.Skin, owned, owned.Skin) is { } question)
        {
            question.theirsTitle.ShowKey("REDEEM"); // what this run has brought, beside what the weapon has for good
            question.oursTitle.ShowKey("PURCHASED");
            question.OnTake += () => BuyEffects(weapon);
            question.OnLeft += static () => Teach(Lesson.Stage.Redeem);
        }
    }

    private void BuyEffects(Weapon weapon)
    {
        if (GameplayManager.Instance.OrNone()?.levelResultData is not { } run || IsRedeemed(weapon) || !SharedPurse.Pay(RedeemPrice(weapon)))
            return;
        run.AddAbilityWeaponPurshased(weapon.Clone());
        ShowChange();
        Teach(Lesson.Stage.Redeem);
        Report($"Buy.Star.{weapon.Ability.Count}");
    }

    /// <summary>The chosen weapon, unless light still hides it, or this frame has had its press. A lesson lets the player do one thing at a time.</summary>
    private Weapon? Ready(int stageOfLesson) =>
        Card is { IsHidden: false } && (!IsLesson || LessonStage == stageOfLesson) && _gate.Pass() ? Chosen : null;

    private void ShowChange()
    {
        RoguelikeManager.SaveProgress();
        Preferences.Write();
        Card?.AnimateTransformation();
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.ROGUELIKE_WEAPON_CHANGE);
        UpdateView(focused: true);
    }

    private static void Report(string what) => UniversalEventManager.Instance.OrNone()?.AddEvent("RogueLike: MiniBase.Arsenal." + what);

    private static void Teach(int stage) => TutorialManager.Instance.OrNone()?.NextStage<Lesson>(stage);
}
