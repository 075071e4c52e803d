namespace Korvath;

/// <summary>A place of the player's arsenal. It builds the weapon that lies in it; hits name its object as their attacker.</summary>
public partial class WeaponSlot : Component
{
    /// <summary>The quick slot whose weapon it holds.</summary>
    public int shortcutID;
    public WeaponItemCategory category;

    [RunTime] public AbstractWeapon? currentWeapon;

    private GameObject? _model;
    private GameObject? _frame;
    private StateMachine? _handsMachine;

    /// <summary>The skin with which the weapon was built.</summary>
    public int currentSkinID { get; private set; } = -1;

    public bool IsInHand => currentWeapon.Exists() && GameObject.ActiveSelf;

    public bool Holds(WeaponItemData weapon, SkinDataItem skin) =>
        currentWeapon.OrNone()?.weaponData == weapon && currentSkinID == skin.ID;

    /// <summary>Joins model and bones, and adds the weapon that the model asks for. It is complete, but put away: nobody notices until it is drawn.
    /// A failed build leaves nothing behind.</summary>
    public void CreateItem(WeaponItemData weapon, SkinDataItem skin, Animator hands, GameObject handsRoot)
    {
        if (skin.model.Find() is not { } model)
        {
            Log.Error($"weapon model {skin.model} is missing", this);
            return;
        }
        currentSkinID = skin.ID;
        GameObject.SetActive(true); // what has never been shown doesn't hear when it is destroyed
        _model = Place(model);
        _frame = Place(skin.frame);
        if (Join(_model, _frame) is not { } parts || AddWeapon(parts.weaponClass) is not { } added)
        {
            DestroyItem();
            return;
        }
        PlayerWeaponHandsView.DrawWithHands(Transform);
        _handsMachine = skin.handsAnimatorController;
        currentWeapon = added;
        added.itemData = weapon;
        added.handsRoot = handsRoot;
        added.weaponComponents = parts;
        added.sight = parts.sight.Exists() ? Transform.InversePoint(parts.sight.Position) : null;
        added.UpdateDamage(skin.damageMultiplicator);
        added.UpdateMaterials(skin.material);
        var bones = _frame.GetComponentBelow<Animator>(withHidden: true);
        if (!bones.Exists())
            Log.Error($"weapon frame {_frame.Name} has no Animator", this);
        else
            bones.Machine ??= _handsMachine;
        GameObject.SetActive(false);
        added.Init(bones, hands);
    }

    public void DestroyItem()
    {
        HideItem();
        Destroy(_frame);
        Destroy(_model);
        Destroy(currentWeapon);
        currentWeapon = null;
        currentSkinID = -1;
    }

    /// <summary>Takes the weapon in hand: the hands learn how to hold it.</summary>
    public void ShowItem(Animator hands)
    {
        if (!currentWeapon.Exists() || IsInHand)
            return;
        hands.GameObject.SetActive(false);
        hands.Machine = _handsMachine;
        hands.Rebind();
        currentWeapon.UseItem();
        hands.GameObject.SetActive(true);
    }

    public void HideItem()
    {
        if (!IsInHand)
            return;
        if (LeavingWeapon.Instance.OrNone() is { IsActiveAndEnabled: true } leaving)
            leaving.Drop(GameObject);
        currentWeapon!.StopUseItem();
    }

    private GameObject Place(GameObject template)
    {
        var placed = template.Copy(Transform);
        placed.Transform.LocalPosition = Vector3.Zero;
        placed.Transform.LocalRotation = Quaternion.Identity;
        return placed;
    }

    private WeaponComponents? Join(GameObject model, GameObject frame)
    {
        if (model.GetComponent<WeaponPlacementHelper>() is not { } parts)
        {
            Log.Error($"weapon model {model.Name} has not WeaponPlacementHelper", this);
            return null;
        }
        if (frame.GetComponent<WeaponPlacement>() is not { } bones)
        {
            Log.Error($"weapon frame {frame.Name} has not WeaponPlacement", this);
            return null;
        }
        var components = model.GetComponent<WeaponComponents>();
        components.OrNone()?.FindMeshes();
        bones.Assign(parts);
        return components;
    }

    private AbstractWeapon? AddWeapon(WeaponItemClass weaponClass)
    {
        switch (weaponClass)
        {
            case WeaponItemClass.Firearm:
                return GameObject.AddComponent<FirearmWeapon>();
            case WeaponItemClass.Shotgun:
                return GameObject.AddComponent<ShotgunWeapon>();
            case WeaponItemClass.Minigun:
                return GameObject.AddComponent<MinigunWeapon>();
            case WeaponItemClass.Flamethrower:
                return GameObject.AddComponent<FlamethrowerWeapon>();
            case WeaponItemClass.Melee:
                return GameObject.AddComponent<MeleeWeapon>();
            case WeaponItemClass.Throwing:
                return GameObject.AddComponent<ThrowingWeapon>();
            case WeaponItemClass.Projectile:
                return GameObject.AddComponent<ProjectileWeapon>();
            default:
                Log.Error($"Nobody can hold a weapon of the class {weaponClass} yet", this);
                return null;
        }
    }
}
