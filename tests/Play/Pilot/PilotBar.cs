using Engine.Input;
using Engine.Scenes;
using Korvath;

namespace Piloting;

/// <summary>Knows the bar of quick slots: which weapon suits the moment, when to reload, when to heal.</summary>
internal sealed class PilotBar(PilotSkill skill, PilotHands hands)
{
    private const float Close = 6;
    private const float Far = 13;

    /// <summary>The share of its reach in which a flame surely burns.</summary>
    private const float Thick = 0.55f;

    private double _nextThought;

    public static bool HasMedkit => ShortcutManager.Instance!.shortcutsList.Exists(static slot => slot.currentItem.OrNone() is { } item && IsMedkit(item));

    /// <summary>He has to go near them.</summary>
    public static bool HasBlade => InHand is MeleeWeapon;

    /// <summary>A flame ends before a rifle has begun, and grows thin before it ends.</summary>
    public static bool Reaches(float distance) =>
        InHand is not { weaponData.bulletDistance: > 0 and var reach } || distance < reach * (InHand is FlamethrowerWeapon ? Thick : 1);

    private static AbstractWeapon? InHand => WeaponItemsManager.Instance.OrNone()?.GetCurrentWeaponItem();

    /// <summary>Some times a second he looks at the bar and presses at most one key.</summary>
    public void Think(float distance)
    {
        if (Time.Now < _nextThought)
            return;
        _nextThought = Time.Now + skill.Reaction;
        if (PlayerDataManager.Data.Health < skill.HealAt && Take(IsMedkit))
            return;
        if (float.IsPositiveInfinity(distance))
            Prepare();
        else
            Choose(distance);
    }

    /// <summary>Nobody is there: all magazines are filled, one after the other, and the carbine stays in hand.</summary>
    private void Prepare()
    {
        if (InHand is { isReloading: true })
            return;
        if (InHand is { } weapon && IsGun(weapon) && weapon.currentAmmoInMag < weapon.weaponData.maxAmmoInMag)
            hands.Tap(Key.R);
        else if (!Take(static item => item is AbstractWeapon gun && IsGun(gun) && gun.currentAmmoInMag < gun.weaponData.maxAmmoInMag / 2))
            Take(WeaponItemCategory.Main);
    }

    private void Choose(float distance)
    {
        var isEmpty = InHand is not { currentAmmoInMag: > 0 } weapon || !IsGun(weapon) || !Reaches(distance);
        var isShotgun = InHand?.weaponData.weaponClass == WeaponItemClass.Shotgun;
        if (distance < Close && !isShotgun && Take(WeaponItemCategory.Special))
            return;
        if (isEmpty || isShotgun && distance > Far)
            _ = Take(WeaponItemCategory.Main) || Take(static item => item is AbstractWeapon { currentAmmoInMag: > 0 } gun && IsGun(gun)) || isEmpty && TakeWhatIsLeft(distance);
    }

    /// <summary>Where cartridges run out, he reloads what has some left, throws his grenades as long as they can't hurt him, and has his knife in the end.</summary>
    private bool TakeWhatIsLeft(float distance)
    {
        if (InHand is { currentAmmoInPack: > 0 } weapon && IsGun(weapon))
            return false;
        return Take(static item => item is AbstractWeapon { currentAmmoInPack: > 0 } gun && IsGun(gun))
            || distance > Close && (InHand is ThrowingWeapon { currentAmmoInMag: > 0 } || Take(static item => item is ThrowingWeapon { currentAmmoInMag: > 0 }))
            || Take(static item => item is MeleeWeapon);
    }

    private static bool IsMedkit(AbstractItem item) => item is MedkitItem && item.GetCount() > 0;

    /// <summary>Grenades he keeps for bad days.</summary>
    private static bool IsGun(AbstractWeapon weapon) => weapon is not (MeleeWeapon or ThrowingWeapon);

    private bool Take(WeaponItemCategory category) =>
        Take(item => item is AbstractWeapon { currentAmmoInMag: > 0 } weapon && weapon.weaponData.category == category);

    /// <summary>Presses the number of the first slot that fits, unless that is in hand.</summary>
    private bool Take(Func<AbstractItem, bool> fits)
    {
        var slots = ShortcutManager.Instance!.shortcutsList;
        for (var i = 0; i < slots.Count; i++)
            if (slots[i] is { currentItem: { } item } slot && item.Exists() && !(slot.selectable && slot.isSelectedNow) && fits(item))
            {
                hands.Tap(Key.Digit1 + i);
                return true;
            }
        return false;
    }
}
