using System.Numerics;
using Engine.Input;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Vandals;

/// <summary>Whoever is free can walk, and a key takes in hand what its button shows.</summary>
internal sealed class Reflexes(Evening evening, Findings findings)
{
    private const float Creep = 0.01f;

    private static readonly Key[] Ways = [Key.W, Key.D, Key.S, Key.A];
    private static readonly Key[] Slots = [Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4, Key.Digit5];

    public void Try()
    {
        if (!Evening.IsFree)
            return;
        WayHome.GoToMiddle();
        evening.Turn(30); // ends a gamepad's cursor
        evening.Device.LetGo();
        TryToRest();
        TryToWalk();
        if (evening.Device is HeldGamepad)
            return; // a gamepad goes through the weapons one after the other
        for (var slot = 1; slot <= Slots.Length && Evening.IsFree; slot++)
            TryWeapon(slot);
    }

    /// <summary>No hand holds a device quite still.</summary>
    private void TryToRest()
    {
        evening.Pass(0.5f);
        var (place, view) = Stand();
        evening.Pass(1);
        if (Evening.IsFree && (Vector3.Distance(place, Stand().Place) > Creep || Vector3.Distance(view, Stand().View) > Creep))
            findings.Tell("he moves though he does nothing", $"from {place} to {Stand().Place}, looking along {view} and {Stand().View}, {Standing.Describe()}");

        static (Vector3 Place, Vector3 View) Stand() => (FP_Controller.Instance!.Transform.Position, FP_Controller.Instance.Transform.Forward);
    }

    private void TryToWalk()
    {
        foreach (var way in Ways)
        {
            var from = FP_Controller.Instance!.Transform.Position;
            evening.Device.Press(way);
            evening.Pass(0.6f);
            evening.Device.Release(way);
            if (!Evening.IsFree || Vector3.Distance(from, FP_Controller.Instance!.Transform.Position) > 1)
                return;
        }
        findings.Tell("he is free and can't walk", Standing.Describe());
    }

    private void TryWeapon(int slot)
    {
        if (ShortcutManager.Instance!.shortcutsList.Find(button => button.ID == slot) is not { IsActiveAndEnabled: true, currentItem: var item } || item.OrNone()?.itemData is not WeaponItemData weapon)
            return;
        evening.Press(Slots[slot - 1], 1);
        if (Evening.IsFree && WeaponItemsManager.Instance!.GetCurrentWeaponItem()?.weaponData != weapon)
            findings.Tell($"key {slot} doesn't take in hand what its button shows", $"{weapon.name} there, {WeaponItemsManager.Instance.GetCurrentWeaponItem()?.weaponData.name} in hand");
    }
}
