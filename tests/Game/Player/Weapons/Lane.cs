using Engine.Content;
using Engine.Input;
using Engine.Physics;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Tests.Player.Weapons;

/// <summary>The player's yard with dummies before his barrel that note what they suffer.</summary>
public sealed class Lane : IDisposable
{
    private readonly PlayerYard _yard = new();

    public Host Host => _yard.Host;

    public InputSource Device => _yard.Device;

    public WeaponItemsManager Arsenal => WeaponItemsManager.Instance!;

    public AbstractWeapon Weapon => Arsenal.currentWeaponItem!;

    public void Dispose() => _yard.Dispose();

    public void Run(float seconds) => _yard.Run(seconds);

    /// <summary>Gives him a weapon and waits until it is drawn.</summary>
    public AbstractWeapon Take(string weapon)
    {
        var data = Resources.Asset<WeaponItemData>(weapon)!;
        Inventory.Instance!.AddItem(data);
        foreach (var slot in Arsenal.weaponSlots)
            slot.HideItem();
        Inventory.Instance.UseItemByID(data.itemID);
        Run(1);
        return Weapon;
    }

    /// <summary>A body with a head behind it, so far before the player. What it suffers goes into the list.</summary>
    public List<DamageImpact> Stand(float distance, Damageable.UnitSide side = Damageable.UnitSide.Zombies, float aside = 0, float headAt = 0.25f, string body = "Enemy")
    {
        var dummy = Place("dummy", distance);
        dummy.Transform.Position += new Vector3(aside, 0, 0);
        var suffered = new List<DamageImpact>();
        var damageable = dummy.AddComponent<Damageable>();
        damageable.Side = side;
        damageable.OnDamageRequest.Add(suffered.Add);
        AddCollider(dummy, body, 0);
        AddCollider(dummy, "EnemyHead", headAt);
        return suffered;
    }

    /// <summary>Four metres wide, with its middle so far to his right.</summary>
    public GameObject Wall(float distance, float aside = 0)
    {
        var wall = Place("wall", distance);
        wall.Transform.Position += new Vector3(aside, 0, 0);
        wall.AddComponent<BoxCollider>();
        wall.Transform.LocalScale = new Vector3(4, 6, 0.2f);
        return wall;
    }

    /// <summary>A perk that the weapon was bought with.</summary>
    public void GivePerk(AbstractWeapon weapon, AbstractBonus perk)
    {
        var bought = PlayerDataManager.Data.AbilityWeapons;
        if (bought.FindAbility(weapon.itemData.itemID) is null)
            bought.Add(new AbilityWeaponSave(weapon.itemData.itemID));
        bought.FindAbility(weapon.itemData.itemID)!.Add(perk);
    }

    public void Press(Key key, float seconds)
    {
        Device.Press(key);
        Run(seconds);
        Device.Release(key);
        Run(0.05f);
    }

    private GameObject Place(string name, float distance) =>
        new GameObject(name).Copy(_yard.Place + new Vector3(0, 0, distance), Quaternion.Identity);

    private static void AddCollider(GameObject dummy, string tag, float behind)
    {
        var part = new GameObject(tag) { Tag = tag, Layer = GameLayers.IgnoreBullet };
        part.Transform.SetParent(dummy.Transform, keepWorld: false);
        part.Transform.LocalPosition = new Vector3(0, 0, behind);
        part.Transform.LocalScale = new Vector3(2, 5, 0.2f);
        part.AddComponent<BoxCollider>();
    }
}
