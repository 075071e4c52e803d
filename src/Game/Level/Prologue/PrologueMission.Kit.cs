namespace Korvath;

// What the player has on him in the first fight, and what he keeps of it.
public partial class PrologueMission
{
    private const int WholeHealth = 100;
    private const int LeftHealth = 20;

    /// <summary>The medkits lie in the sixth slot, which is left alone.</summary>
    private static readonly int[] WeaponSlots = [1, 2, 3, 4, 5, 7];

    private static PlayerHealthController? Player => PlayerHealthController.Instance.OrNone();

    private static Inventory? Owned => Inventory.Instance.OrNone();

    public void SetPlayerStats_Start()
    {
        ForgetLastGame();
        var save = PlayerDataManager.Data;
        save.Tutorial.MedicArrowShowCount = 0;
        SetCondition(WholeHealth);
        save.Items.SetItemsCount(MedkitItemData.FirstAidKit, 1);
        foreach (var slot in WeaponSlots)
            if (save.Items.GetItemFromSlot(slot) is > 0 and var item)
                save.Items.RemoveItem(item);
        StartRoutine(IEResetPlayerItems(applyStartItems: false));
    }

    /// <summary>He comes home hurt, with his first weapons and nothing else.</summary>
    public void SetPlayerStats_End()
    {
        ForgetLastGame();
        SetCondition(Math.Clamp(PlayerDataManager.Data.Health, 2, LeftHealth));
        PlayerDataManager.Data.Items.SetItemsCount(MedkitItemData.FirstAidKit, 0);
        PlayerDataManager.Data.Portals = 0;
        ResetPlayerItems(applyStartItems: true);
    }

    /// <summary>The gear from the storage stays in the cannon's panel.</summary>
    public void GiveGear()
    {
        if (_gameplayManager is { levelResultData.battleDetailCollected: > 0 } game)
            game.levelResultData.battleDetailCollected--;
    }

    /// <summary>Takes all weapons away, or all but those with which he begins.</summary>
    public void ResetPlayerItems(bool applyStartItems)
    {
        if (Owned is not { } inventory)
            return;
        var kept = applyStartItems ? _tutorialManager?.prologueMissionData?.startItems ?? [] : [];
        foreach (var slot in WeaponSlots)
            if (inventory.GetItemDataByItemID(PlayerDataManager.Data.Items.GetItemFromSlot(slot)) is WeaponItemData weapon && !kept.Contains(weapon))
                TakeAway(weapon, inventory);
        foreach (var weapon in kept)
        {
            inventory.AddItem(weapon);
            inventory.UseItemByID(weapon.itemID);
            ShortcutManager.Instance.OrNone()?.SetActiveWeapon(weapon);
        }
        WeaponItemsManager.Instance.OrNone()?.UpdateWeaponsInSlots();
    }

    private IEnumerator<Wait> IEResetPlayerItems(bool applyStartItems)
    {
        yield return Wait.Until(static () => Owned is { isLoaded: true } && SkinManager.IsLoaded);
        ResetPlayerItems(applyStartItems);
    }

    private static void TakeAway(WeaponItemData weapon, Inventory inventory)
    {
        SkinManager.Instance.OrNone()?.SetDefaultSkin(weapon.itemID);
        inventory.StopUseItemByID(weapon.itemID);
        inventory.RemoveItemFromShortcut(weapon.availableShortcut);
        inventory.RemoveItem(weapon);
        PlayerDataManager.Data.Items.RemoveItem(weapon.itemID);
    }

    private static void ForgetLastGame()
    {
        if (Player is { } player)
            player.isDeadLastGame = player.usedMedkitLastGame = false;
    }

    private static void SetCondition(int health)
    {
        (PlayerDataManager.Data.Health, PlayerDataManager.Data.Armor) = (health, 0);
        Player?.SetHealth(health);
        Player?.SetArmor(0);
    }
}
