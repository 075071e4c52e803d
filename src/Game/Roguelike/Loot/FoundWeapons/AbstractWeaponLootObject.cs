using Engine.Interface;
using Engine.Physics;

namespace Korvath;

/// <summary>A weapon that lies in the world and shows what it is. Grenades are taken by touching them, all others by a press.</summary>
public abstract partial class AbstractWeaponLootObject : RoguelikeLoot
{
    private const float WayOutOfDoor = 3;

    /// <summary>Those that lie there now.</summary>
    public static readonly List<AbstractWeaponLootObject> Weapons = [];

    [Optional] public WorldText? _text;

    /// <summary>Seen behind the name while the button means this weapon.</summary>
    [Optional] public GameObject? _textOutline;

    /// <summary>One for each perk.</summary>
    public List<GameObject> _stars = [];

    /// <summary>What lights it up, by the number of its perks.</summary>
    public List<FXWeapon> _fx = [];

    protected int _skinID;
    protected bool _isGrenade;

    private bool _isMoveOnDoor;

    public WeaponItemData? WeaponData { get; protected set; }

    public Weapon? Weapon { get; protected set; }

    /// <summary>The player stands beside it.</summary>
    public bool IsTriggered { get; private set; }

    protected static GameGUIManager? Hud => GameGUIManager.Instance.OrNone();

    public override void Spawn(Vector3 position, Quaternion rotation)
    {
        base.Spawn(position, rotation);
        Weapons.Add(this);
    }

    public override void Despawn()
    {
        if (!isActive)
            return;
        SetSelected(false);
        Weapons.Remove(this);
        (WeaponData, Weapon, _skinID) = (null, null, 0);
        IsTriggered = _isGrenade = _isMoveOnDoor = false;
        Destroy(_weaponModel);
        _weaponModel = null;
        base.Despawn();
    }

    /// <summary>What the HUD's button does with it.</summary>
    public abstract void ClickButtonUse();

    /// <summary>A weapon that was carried until now.</summary>
    public void Init(Weapon weapon, int skinID)
    {
        (WeaponData, Weapon, _skinID) = (WeaponItemsManager.Instance.OrNone()?.GetItemDataByItemID(weapon.ID), weapon, skinID);
        Display();
    }

    /// <summary>The same for one that has just appeared.</summary>
    public void InitDefaultWeapon(Weapon weapon)
    {
        Init(null, null);
        Init(weapon, weapon.Skin);
    }

    /// <summary>One grenade of this kind.</summary>
    public void InitGrenade(WeaponItemType type)
    {
        Init(null, null);
        if (WeaponItemsManager.Instance.OrNone()?.weaponDataList.GetItemsByType(type) is { } grenade)
            ShowGrenades(grenade, 1);
    }

    protected void ShowGrenades(WeaponItemData grenade, int count)
    {
        (WeaponData, Weapon, _isGrenade) = (grenade, new Weapon(grenade.itemID, 1, ammoInMag: count, slot: grenade.availableShortcut), true);
        Display();
    }

    protected override void OnEntered(Collider other)
    {
        if (!isActive)
            return;
        if (other.GameObject.Tag == "Door" && !_isGrenade && !_isMoveOnDoor)
        {
            _isMoveOnDoor = true;
            Transform.Position += other.Transform.Forward * WayOutOfDoor;
        }
        else if (other.IsPlayer() && _isGrenade)
            GiveGrenades();
        else if (other.IsPlayer())
            (IsTriggered, isMagnet) = (true, false);
    }

    protected override void OnLeft(Collider other) => IsTriggered &= !other.IsPlayer();

    protected override void OnDestroyed()
    {
        SetSelected(false);
        Weapons.Remove(this);
    }

    private void GiveGrenades()
    {
        if (!RoguelikeManager.IsRoguelikeNow)
            return;
        if (WeaponData is { } grenade && Weapon is { AmmoInMag: var count })
        {
            RoguelikeManager.SetGrenade(grenade, count, added => HudMessages.ShowAmmo(grenade, added));
            MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.PICK_UP_ITEM);
        }
        Despawn();
    }
}
