using Benchmarks.Fights;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Vandals;

/// <summary>What must hold in every frame, wherever he is.</summary>
internal sealed class Promises
{
    private const float Bottom = -40;

    /// <summary>How messages of the log begin that are no fault: the player has only asked for something that can't be done.</summary>
    private static readonly string[] Expected = ["The system opens no", "The player is on his way already", "The path could not be built", "ITS NOT ROGUELIKE MISSION NOW", "Ad failed to show: The film can't"];

    private readonly Findings _findings;
    private int _entries;

    private readonly Promise[] _all =
    [
        new(FindTwins),
        new(FindDebt),
        new(FindFall),
        new(FindLostFooting),
        new(FindExcessHealth),
        new(FindWrongHand, Patience: 1.5f),
        new(FindIdleGrenades, Patience: 4),
        new(FindEmptySlot, Patience: 30),
        new(FindMissingControls, Patience: 2),
        new(FindForgottenHold, Patience: 5),
    ];

    public Promises(Evening evening, Findings findings)
    {
        _findings = findings;
        evening.Passed += Watch;
    }

    private void Watch()
    {
        ReadLog();
        if (!PlayerDataManager.IsInitialize)
            return;
        foreach (var promise in _all)
            if (promise.Ask(_findings.Seconds) is { } breach)
                _findings.Tell(breach);
    }

    private void ReadLog()
    {
        var entries = Log.Entries;
        if (entries.Length < _entries)
            _entries = 0; // another start
        for (; _entries < entries.Length; _entries++)
            if (entries[_entries] is { Level: not LogLevel.Info } entry && !IsExpected(entry.Text))
                _findings.Tell($"{entry.Level}: {entry.Text} [{entry.Source}]");
    }

    private static bool IsExpected(string text) => Expected.Any(start => text.StartsWith(start, StringComparison.Ordinal));

    private static string? FindTwins() =>
        AbstractDialog.all.Count > 1 && AbstractDialog.all.Where(static window => !window.IsDoomed).GroupBy(static window => window.windowTag).FirstOrDefault(static twins => twins.Count() > 1) is { } twins
            ? $"{twins.Key} is open twice" : null;

    private static string? FindDebt()
    {
        var data = PlayerDataManager.Data;
        return Math.Min(Math.Min(data.Money, data.Details), Math.Min(data.Portals, Math.Min(data.RoguelikeData.Tickets, data.RoguelikeData.RCoin))) < 0 ? "a purse is below zero" : null;
    }

    private static string? FindFall() => FP_Controller.Instance.OrNone()?.Transform.Position.Y < Bottom ? "the player falls" : null;

    /// <summary>He hangs in the air, is thrown, or gets nowhere whatever he presses.</summary>
    private static string? FindLostFooting() => Evening.IsAwake && FP_Controller.Instance.OrNone() is { } player ? Footing.Of(player).Complaint : null;

    private static string? FindExcessHealth() =>
        PlayerHealthController.Instance.OrNone() is { } player && player.HP.Health > player.MaxHP + 0.5f ? "he has more health than he can have" : null;

    private static string? FindWrongHand()
    {
        if (!Evening.IsAwake || WeaponItemsManager.Instance.OrNone() is not { } hands)
            return null;
        var held = hands.GetCurrentWeaponItem();
        if (hands.weaponSlots.Count(static slot => slot.currentWeapon.OrNone() is { GameObject.IsActive: true }) > 1)
            return "two weapons are in hand";
        if (held is null)
            return hands.weaponSlots.Exists(static slot => slot.currentWeapon.Exists()) ? "no weapon is in hand, though there is one" : null;
        if (!held.GameObject.IsActive && UltaArmsController.Instance?.reactorArms is not { IsActiveAndEnabled: true })
            return "the weapon in hand isn't seen";
        return FP_Controller.Instance!.runSpeedFactor != held.weaponData.runSpeedFactor ? "he doesn't run as the weapon in hand allows" : null;
    }

    /// <summary>Several kinds lie in one slot: it offers one of which something is left.</summary>
    private static string? FindIdleGrenades()
    {
        if (!Evening.IsAwake || !RoguelikeManager.IsRoguelikeNow || Find(Items.SharedSlot)?.currentWeapon.OrNone()?.GetCount() > 0)
            return null;
        return RoguelikeManager.Items.Data.OfType<Weapon>().Any(static weapon => weapon.Slot == Items.SharedSlot && weapon.AmmoInMag + weapon.AmmoInPack > 0)
            ? "grenades of another kind are out of reach" : null;
    }

    private static string? FindEmptySlot()
    {
        if (!Evening.IsAwake || WeaponItemsManager.Instance.OrNone() is not { } hands || Evening.Game?.mission.OrNone() is DailyMission)
            return null;
        int[] owned = RoguelikeManager.IsRoguelikeNow
            ? [.. RoguelikeManager.Items.Data.OfType<Weapon>().Where(static weapon => weapon.Slot > 0).Select(static weapon => weapon.ID)]
            : PlayerDataManager.Data.Items.GetOpenedWeapon();
        return owned.Select(hands.GetItemDataByItemID).FirstOrDefault(static weapon => weapon is not null && Find(weapon.availableShortcut) is { } slot && !slot.currentWeapon.Exists()) is { } idle
            ? $"slot {idle.availableShortcut} is empty, though he has {idle.name} for it" : null;
    }

    /// <summary>Each window, film and load gives them back at its end. Beside a part of the car or cannon he only walks.</summary>
    private static string? FindMissingControls() =>
        Evening.IsAwake && AbstractDialog.all.Count == 0 && GameGUIManager.Instance.OrNone()?.playerControls.isShowingNow == false
            ? "he has no controls, though nothing has the screen" : null;

    /// <summary>The first lesson in aiming holds him on purpose.</summary>
    private static string? FindForgottenHold()
    {
        if (!FreeMoment.IsScreenEmpty || PlayerHealthController.Instance.OrNone() is not { isDead: false } || TutorialManager.isStartTutorialBattle)
            return null;
        return Time.Scale < 1 ? "the game stands still for nothing" : FP_Controller.Instance.OrNone()?.canControl == false ? "nothing has the screen, and he can't walk" : null;
    }

    private static WeaponSlot? Find(int number) => WeaponItemsManager.Instance.OrNone()?.weaponSlots.Find(slot => slot.shortcutID == number);
}
