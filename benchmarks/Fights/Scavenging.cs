using System.Numerics;
using Engine.Input;
using Engine.Physics;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>After a fight the pilot breaks the boxes, opens the chest if he can well afford it, and takes every weapon that is better than his own.</summary>
internal sealed class Scavenging(FightWorld world)
{
    private const int ThriftyBelow = 15;
    private const float MostSeconds = 100;

    /// <summary>What he hasn't got by then he leaves.</summary>
    private const float Patience = 12;

    /// <summary>So long a chest needs until its gift lies there.</summary>
    private const float Suspense = 7;
    private const float Range = 5;

    private static readonly LayerMask Walls = LayerMask.Of("Default");

    private readonly HashSet<Component> _left = [];
    private double _waitsUntil;
    private int _frame;

    private static bool IsRich => GameplayManager.Instance!.levelResultData.battleRCoinEarned >= ThriftyBelow;

    private static Vector3 Place => FP_Controller.Instance!.Transform.Position;

    public void Go()
    {
        var end = Time.RealNow + MostSeconds;
        var (last, since) = (default(Component), Time.Now);
        while (!PlayerHealthController.Instance!.isDead && (AbstractDialog.all.Count > 0 || Time.RealNow < end && (FindNext() is not null || Time.Now < _waitsUntil)))
        {
            var next = FindNext();
            if (next != last)
                (last, since) = (next, Time.Now);
            else if (next is not null && Time.Now - since > Patience)
                _left.Add(next);
            Approach(next);
            Answer(next);
            world.Frame();
            _frame++;
        }
        foreach (var key in (ReadOnlySpan<Key>)[Key.E, Key.Enter, Key.Escape])
            world.Hold(key, false);
        world.Pilot.Target = world.Pilot.Goal = null;
    }

    private Component? FindNext() =>
        GameObject.FindAll<AbstractLootbox>().Concat(GameObject.FindAll<RoguelikeLoot>()).Where(thing => IsWorthIt(thing) && !_left.Contains(thing))
            .MinBy(static thing => Vector3.Distance(thing.Transform.Position, Place));

    private static bool IsWorthIt(Component thing) => thing switch
    {
        RoguelikeDestructibleObject box => box.defaultObject.ActiveSelf,
        RoguelikeChest chest => chest.priceView.ActiveSelf && IsRich,
        WeaponRoguelikeLootObject { Weapon: { } found, WeaponData.isThrowingWeapon: false } => IsBetter(found),
        RoguelikeLoot loot => loot.IsActive,
        _ => false,
    };

    private static bool IsBetter(Weapon found) => RoguelikeManager.Items.GetWeaponBySlot(found.Slot) is not { } own || PowerOf(found) > PowerOf(own);

    public static int PowerOf(Weapon weapon) =>
        SelectWeaponUI.GetRunPower((WeaponItemData)Inventory.Instance!.GetItemDataByItemID(weapon.ID)!, weapon.Level, weapon.Ability.Count);

    private void Approach(Component? next)
    {
        if (next is null)
        {
            (world.Pilot.Target, world.Pilot.Goal) = (null, Place);
            return;
        }
        var (place, isBox) = (next.Transform.Position, next is RoguelikeDestructibleObject);
        var middle = place + Vector3.UnitY * 0.4f;
        var isSeen = isBox && Vector3.Distance(place, Place) < Range && !Physics.IsBlocked(FP_CameraLook.Instance!.PlayerHead.Position, middle, Walls);
        world.Pilot.Goal = isSeen ? Place : next is RoguelikeChest ? place + next.Transform.Forward : place;
        world.Pilot.Target = isSeen ? middle : null;
        if (isBox)
            _waitsUntil = Time.Now + 2;
    }

    private void Answer(Component? next)
    {
        var isPressed = _frame % (world.Second * 2 / 3) < world.Second / 4;
        var chest = UIManager.IsActiveWindow("LootboxOpenWindow");
        var question = GameObject.FindFirst<SelectionWeaponWindow>();
        var takes = chest && IsRich || question?.theirs.Weapon is { } found && IsBetter(found);
        world.Hold(Key.Enter, isPressed && takes);
        world.Hold(Key.Escape, isPressed && AbstractDialog.all.Count > 0 && !takes);
        world.Hold(Key.E, isPressed && !chest && question is null && next is RoguelikeChest or WeaponRoguelikeLootObject && GameGUIManager.Instance!.showTakeItemButton);
        if (chest && takes)
            _waitsUntil = Time.Now + Suspense;
    }
}
