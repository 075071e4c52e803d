using Engine.Platform.Launch;

namespace Korvath;

/// <summary>Lets a new player begin in the hub as after all tutorials, for whoever tries something else out.
/// Who has played already is left alone.</summary>
public static class Veteran
{
    public static readonly Option<string> Option =
        new("--veteran", "", "a new player begins in the hub, as after all tutorials", OptionValue.Text);

    /// <summary>For hosts that are started without a program.</summary>
    public static CommandLine Line => new([Option.Name], [Option]);

    /// <summary>Before the inventory reads what he owns.</summary>
    public static void Prepare()
    {
        if (Host.Current.Options.CommandLine.Has(Option) && TutorialManager.CanStartPrologue)
            BeginAsExperienced(PlayerDataManager.Data);
    }

    private static void BeginAsExperienced(SaveData save)
    {
        save.Tutorial.PrologueTutorialCompleted = true; // queues a change, without which nothing is saved
        save.Tutorial.SetTutorial(new TutorialSave(true));
        // These would keep workshop, range and daily portal from introducing themselves, and give the cannon's first part away.
        save.Tutorial.PlankTutorialCompleted = save.Tutorial.ShootingGalleryTutorialCompleted = save.Tutorial.GameModePortalTutorialCompleted
            = save.Tutorial.CannonTutorialCompleted = false;
        save.Portals = Math.Max(save.Portals, 1);
        save.Items.SetItemsCount(MedkitItemData.FirstAidKit, Math.Max(save.Items.GetItemsCount(MedkitItemData.FirstAidKit), 1));
        if (Resources.Asset<WeaponItemData>("Service_Pistol") is { } pistol)
        {
            save.Items.SetItemPurchased(pistol.itemID, true);
            save.Items.SetItemToSlot(pistol.availableShortcut, pistol.itemID, purchased: true);
        }
        // This repair of old records would make the lucky wheel count as known.
        PlayerLocalDataController.Instance.IsMainTutorialPart2StateChecked.Value = true;
        PlayerDataManager.Save();
    }
}
