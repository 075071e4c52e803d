namespace Korvath;

public partial class UIManager
{
    public static AbstractDialog? SelectionBonusWindow() => Open();

    /// <summary>The choice with which a run may begin.</summary>
    public static AbstractDialog? SelectionUltaBonusWindow()
    {
        var window = Open<SelectionBonusWindow>("SelectionBonusWindow");
        window.OrNone()?.GenerateUltaBonuses();
        return window;
    }

    /// <summary>The choice that was left open in the place before.</summary>
    public static AbstractDialog? SelectionLateBonusWindow()
    {
        var window = Open<SelectionBonusWindow>("SelectionBonusWindow");
        window.OrNone()?.OfferLate();
        return window;
    }

    /// <summary>What the player has done and has in this run, under one of two headlines.</summary>
    public static SkillsRoguelikeWindow? SkillsRoguelikeWindow(string keyHeader)
    {
        var window = Open<SkillsRoguelikeWindow>();
        window.OrNone()?.Init(keyHeader);
        return window;
    }

    public static AbilityDescriptionWindow? AbilityDescriptionWindow(AbstractBonus bonus)
    {
        var window = Open<AbilityDescriptionWindow>();
        window.OrNone()?.Init(bonus);
        return window;
    }

    public static TutorialRoguelikePortalsWindow? TutorialRoguelikePortalsWindow(string text)
    {
        var window = Open<TutorialRoguelikePortalsWindow>();
        window.OrNone()?.Init(text);
        return window;
    }

    public static AbstractDialog? MiniWeaponShopWindow() => Open();
    public static AbstractDialog? AvelibleWeapons() => Open("AvelibleWeaponRoguelikeWindow");

    /// <summary>Sells what the effects of carried weapons are worth in the hub.</summary>
    public static AbstractDialog? BuyWeaponRoguelikeWindow() => Open();

    public static DescriptionStageWindow? DescriptionStageWindow(JumpLocation stage)
    {
        var window = Open<DescriptionStageWindow>();
        window.OrNone()?.Init(stage);
        return window;
    }

    /// <summary>Opens on one of its panels.</summary>
    public static RoguelikeModeWindow? RoguelikeModeWindow(int indexPanel)
    {
        var window = Open<RoguelikeModeWindow>();
        window.OrNone()?.Init(indexPanel);
        return window;
    }

    /// <summary>Asks whether the player takes a found weapon for the one that he carries.</summary>
    public static SelectionWeaponWindow? SelectionWeaponWindow(Weapon theirs, int theirsSkinID, Weapon ours, int oursSkinID)
    {
        var window = Open<SelectionWeaponWindow>();
        window.OrNone()?.Init(theirs, theirsSkinID, ours, oursSkinID);
        return window;
    }

    public static DescriptionWeaponRoguelikeWindow? DescriptionWeaponRoguelikeWindow(int weaponID, int skinID, IReadOnlyList<AbstractBonus> bonuses)
    {
        var window = Open<DescriptionWeaponRoguelikeWindow>();
        window.OrNone()?.Init(weaponID, skinID, bonuses);
        return window;
    }
}
