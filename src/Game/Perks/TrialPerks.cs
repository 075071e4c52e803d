using Engine.Platform.Launch;

namespace Korvath;

/// <summary>Picks perks for whoever tries them out, as soon as the player stands in a level.</summary>
public class TrialPerks : Component
{
    public static readonly Option<string> Option =
        new("--perks", "\"NAME NAME\"", "picks these perks of data/perks in the first level; those of weapons go to the one in hand", OptionValue.Text);

    /// <summary>Scenes to try things out are levels from the start.</summary>
    private static bool IsPlayerInLevel => GameplayManager.Instance.OrNone() is { } game
        && (game.mission.OrNone() is { IsMissionActive: true } and not BaseMission || !LocationLoadManager.Instance.Exists())
        && !LocationLoadManager.IsLoading && WeaponItemsManager.Instance.OrNone()?.currentWeaponItem.Exists() == true;

    protected override void OnStarted() => Enabled = Host.Current.Options.CommandLine.Has(Option);

    protected override void OnUpdate()
    {
        if (!IsPlayerInLevel)
            return;
        Enabled = false;
        foreach (var name in Host.Current.Options.CommandLine.Get(Option, "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (Resources.Asset<AbstractBonus>(name) is { } perk)
                Pick(perk);
            else
                Log.Warning($"There is no perk '{name}'.");
    }

    /// <summary>Some kinds draw what they will give when they are offered.</summary>
    private static void Pick(AbstractBonus perk)
    {
        perk.Init();
        if (perk is WeaponPerk)
            Give(perk, WeaponItemsManager.Instance!.currentWeaponItem!.itemData.itemID);
        else
            perk.AddBonus();
    }

    private static void Give(AbstractBonus perk, int weapon)
    {
        var bought = PlayerDataManager.Data.AbilityWeapons;
        if (bought.FindAbility(weapon) is null)
            bought.Add(new AbilityWeaponSave(weapon));
        bought.FindAbility(weapon)!.Add(perk);
    }
}
