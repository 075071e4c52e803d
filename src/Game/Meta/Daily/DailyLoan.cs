using System.Text.Json;

namespace Korvath;

/// <summary>What was the player's own before a level of the day. It is noted on the device once, when he gets other things, so that he has it back
/// even if the program ends in the level.</summary>
public static class DailyLoan
{
    private const string Key = "DailyLoan";
    private const int NoWeapon = -1;

    public static void Begin(WeaponItemData? lent)
    {
        if (Preferences.GetText(Key).Length > 0)
            return;
        var player = PlayerHealthController.Instance.OrNone();
        Preferences.Set(Key, Json.Write(new Note
        {
            slot = lent?.availableShortcut ?? 0,
            weapon = lent is null ? NoWeapon : Inventory.Instance.OrNone()?.GetItemIDByShortcutID(lent.availableShortcut) ?? NoWeapon,
            inHand = WeaponItemsManager.Instance.OrNone()?.selectedShortcutID ?? 0,
            health = player?.HP.Health ?? PlayerDataManager.Data.Health,
            armor = player?.HP.Armor ?? PlayerDataManager.Data.Armor,
        }));
    }

    /// <summary>All is his again, and the note goes with it.</summary>
    public static void End()
    {
        if (Read() is not { } note)
            return;
        Preferences.Set(Key, "");
        GiveBackPoints(note);
        if (note.slot > 0)
            GiveBackWeapon(note);
        PlayerDataManager.SaveAtOnce();
    }

    /// <summary>Gives everything back if the program ended in the level.</summary>
    public static void EndIfLeft(bool isPlayed)
    {
        if (!isPlayed)
            End();
    }

    private static void GiveBackPoints(Note note)
    {
        (PlayerDataManager.Data.Health, PlayerDataManager.Data.Armor) = ((int)MathF.Ceiling(note.health), (int)MathF.Ceiling(note.armor));
        if (PlayerHealthController.Instance.OrNone() is not { } player)
            return;
        player.SetHealth(note.health);
        player.SetArmor(note.armor);
    }

    private static void GiveBackWeapon(Note note)
    {
        var hands = WeaponItemsManager.Instance.OrNone();
        if (note.weapon > 0)
            hands?.ResetDailyWeapon(note.weapon);
        else
            Inventory.Instance.OrNone()?.RemoveItemFromShortcut(note.slot);
        hands?.SelectSlot(note.inHand);
    }

    private static Note? Read()
    {
        try
        {
            return Preferences.GetText(Key) is { Length: > 0 } text ? Json.Read<Note>(text) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public class Note
    {
        public int slot;
        public int weapon;

        /// <summary>The slot of the weapon that he held.</summary>
        public int inHand;
        public float health;
        public float armor;
    }
}
