namespace Korvath;

/// <summary>A weapon that lies ready in the overrun base. It is lent like the others there.</summary>
public class PrologueWeaponLootObject : AbstractWeaponLootObject
{
    /// <summary>What lies there from the beginning; none if code decides it.</summary>
    [Optional] public PrologueWeaponLootData? content;

    public override void Init(RoguelikeAbstractLootData? loot, AbstractGroupPumping? pumping)
    {
        base.Init(loot, pumping);
        if (loot is RoguelikeGrenadeLootData grenades && grenades.GetWeapon() is { } grenade)
            ShowGrenades(grenade, (int)grenades.value + (int)(pumping?.GetValue() ?? 0));
        else if (loot is PrologueWeaponLootData { weaponItemData: var weapon, weaponSkinId: var skin })
            Init(new Weapon(weapon.itemID, 1, weapon.maxAmmoInMag, (weapon.maxUnitStart - 1) * weapon.maxAmmoInMag, weapon.availableShortcut, skin), skin);
    }

    public override void ClickButtonUse()
    {
        if (WeaponData is null)
            return;
        SetWeapon();
        Despawn();
        TutorialManager.Instance.OrNone()?.NextStage<PrologueTutorial>(PrologueTutorial.Stage.ArmoryFight);
    }

    public void SetWeapon()
    {
        if (WeaponData is not { } weapon || WeaponItemsManager.Instance.OrNone() is not { } weapons)
            return;
        Inventory.Instance.OrNone()?.AddItem(weapon);
        SkinManager.Instance.OrNone()?.SetSkin(weapon.itemID, _skinID);
        weapons.SetDailyWeapon(weapon.itemID);
        weapons.UpdateWeaponsParams();
    }

    /// <summary>It belongs to its level, not to a pool.</summary>
    protected override void OnStarted()
    {
        if (content is null)
            return;
        SetDestroy();
        isMagnet = false;
        Weapons.Add(this);
        Init(content, null);
    }
}
