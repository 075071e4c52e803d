using Engine.Rendering;

namespace Korvath;

/// <summary>Everything that is authored about a weapon. Nothing writes it while the game runs.</summary>
public partial class WeaponItemData : AbstractItemData
{
    private const int FirstID = 100;

    /// <summary>Metres added to a blade's reach, since the distance to an enemy is measured to his feet.</summary>
    private const float ToTheFeet = 0.9f;

    public WeaponItemType type;
    public WeaponItemCategory category;
    public WeaponItemClass weaponClass;

    /// <summary>How fast the player runs with it.</summary>
    public float runSpeedFactor = 1;
    public int power;
    public int damage;

    /// <summary>How fast the hands draw, load and strike, against their clips.</summary>
    public float drawSpeed = 1;
    public float reloadSpeed = 1;
    public float attackSpeed = 1;

    public int maxAmmoInMag;
    /// <summary>The price of one magazine.</summary>
    public int priceUnit;
    /// <summary>Magazines that can be carried.</summary>
    public int maxUnit;
    public int maxUnitStart;

    public bool canBuySkins = true;
    public List<SkinDataItem> skins = [];

    /// <summary>Whether the weapon may fire by itself and slow the view on a target.</summary>
    public bool hasAutoshoot;
    public AutoshootBorderItem autoshootBorder = new();
    public AutoshootDistanceItem autoshootDistance = new();
    public bool hasAimAssistant;
    public AimAssistantBorderItem outerBorder = new();
    public AimAssistantBorderItem innerBorder = new();

    /// <summary>How fast the view narrows, a second.</summary>
    public float cameraFovSpeed = 20;
    public float cameraZoomFov = 35;
    public float cameraDefaultFov = 75;
    /// <summary>Degrees by which a shot, or a blow that lands, throws the view up.</summary>
    public float cameraKick;
    /// <summary>Degrees by which a burst lifts the view on top of that, until it ends.</summary>
    public float cameraClimb = 0.9f;

    /// <summary>Shots a minute. Rates that lie exactly on a frame, such as 600, stutter: take 620.</summary>
    public float fireRate;
    /// <summary>1 hits where one aims.</summary>
    [Range(0, 1)] public float accuracyAimed;
    [Range(0, 1)] public float accuracyNorm;
    /// <summary>What is left of it after long firing.</summary>
    [Range(0, 1)] public float accuracyMin;
    /// <summary>Degrees by which a shot without any accuracy may go astray.</summary>
    public float maxAngle;
    public float bulletDistance;
    public float bulletForce;
    /// <summary>Bullets go through bodies.</summary>
    public bool hasBulletForDeparture;
    public int bulletForDepartureMaxCount = 2;

    public float hitDistance;
    public float hitRadius;
    public float hitForce = 300;

    /// <summary>Metres of scatter at a distance of 15.</summary>
    public float spreadSize;
    public int pellets;

    public PrefabReference projectilePrefab;
    public float reloadTime;
    public PrefabReference grenadePrefab;
    public float throwDelay;
    public float hideGrenadeTimer;
    public float showGrenadeTimer;
    public float explodeTimer;
    public float damageRadius;
    public float damageForce;

    /// <summary>Seconds to take aim again after a reload that interrupted aiming.</summary>
    public float shootDelayAfterReloadIfZoom = 0.5f;
    [Optional] public PoolObjectData? casingObjectData;
    public bool casingOnReload;
    public float casingDelay;
    /// <summary>The cartridges that lie open in the magazine go and come back during a reload.</summary>
    public bool hasBulletInMag;
    public float disableBulletTimer;
    public float enableBulletTimer;
    /// <summary>Loaded cartridge by cartridge.</summary>
    public bool usesInsert;
    public List<Texture> muzzleflashSideSprites = [];

    public SoundReference spinUpSoundEvent;
    public SoundReference spinLoopSoundEvent;
    public SoundReference spinDownSoundEvent;
    public SoundReference noBulletSoundEvent;
    public SoundReference drawSoundEvent;
    public SoundReference shotSoundEvent;
    public SoundReference aimOnSFXEvent;
    public SoundReference aimOffSFXEvent;
    public SoundReference meleeAttackLeftSFXEvent;
    public SoundReference meleeAttackRightSFXEvent;
    public SoundReference meleeAttackThrustSFXEvent;
    public SoundReference meleeAttackOverheadSFXEvent;
    public WeaponReloadSoundType reloadSoundType;
    public SoundReference magInSFXEvent;
    public SoundReference magOutSFXEvent;
    public SoundReference boltChargeSFXEvent;
    public SoundReference magOpenSFXEvent;
    public SoundReference magCloseSFXEvent;
    public SoundReference bulletsInSFXEvent;
    public SoundReference bulletsOutSFXEvent;
    public SoundReference bulletInsertSFXEvent;
    public SoundReference reloadSFXEvent;
    public SoundReference coverOpenSFXEvent;
    public SoundReference coverCloseSFXEvent;

    /// <summary>Things with this tag react to a shot.</summary>
    public string triggerObjectTag = "TriggerObject";
    /// <summary>Seconds after a shot before a reload may begin.</summary>
    public float shootReloadDelay;

    /// <summary>In a run weapons have levels: power and damage of the first and what each adds. What isn't written follows from the weapon.</summary>
    public float basePower;
    public float increaseBasePower;
    public float baseDamage;
    public int maxLevel = 10;
    public List<WeaponPrice> price = [];

    /// <summary>The magazines with which it comes into a run, the loaded one included.</summary>
    public int maxUnitStartRogulike;

    public bool isFirearmWeapon => weaponClass == WeaponItemClass.Firearm;
    public bool isFlamethrowerWeapon => weaponClass == WeaponItemClass.Flamethrower;
    public bool isMeleeWeapon => weaponClass == WeaponItemClass.Melee;
    public bool isMinigunWeapon => weaponClass == WeaponItemClass.Minigun;
    public bool isProjectileWeapon => weaponClass == WeaponItemClass.Projectile;
    public bool isShotgunWeapon => weaponClass == WeaponItemClass.Shotgun;
    public bool isThrowingWeapon => weaponClass == WeaponItemClass.Throwing;

    public Engine.Rendering.Material? defaultMaterial => skins[0].material;

    /// <summary>What must have been read when the player holds it in this skin.</summary>
    public IEnumerable<string> PrefabsWith(SkinDataItem skin) =>
        new[] { skin.model.Path, projectilePrefab.Path, grenadePrefab.Path }.Where(static path => !string.IsNullOrEmpty(path))!;

    /// <summary>There is something to choose from.</summary>
    public bool HasSkins => skins.Count > 1;

    /// <summary>Number, old key and name follow from the model, prices from the power, unless they are written.</summary>
    public override void OnLoaded()
    {
        if (itemID == 0)
            itemID = FirstID + (int)type;
        if (purchaseSaveKey.Length == 0)
            purchaseSaveKey = $"WeaponID{itemID}";
        if (itemName.Length == 0)
            itemName = type.ToString().Replace('_', ' ');
        if (isMeleeWeapon)
            autoshootDistance.maxDistance = autoshootDistance.maxDistanceZooming = hitDistance + ToTheFeet;
        WeaponPrices.Complete(this);
        RunValues.Complete(this);
    }

    /// <summary>The prices of a level in a run; free beyond the last.</summary>
    public WeaponPrice GetPrice(int level)
    {
        if (price.Find(entry => entry.level == level) is { } found)
            return found;
        Log.Error($"{itemID} {itemName} PRICE ON LEVEL NOT CONFIGURED");
        return new WeaponPrice(level);
    }

    /// <summary>The reserve never runs out and nothing of it is saved.</summary>
    public bool IsInfiniteAmmo() =>
        !RoguelikeManager.IsRoguelikeNow && availableShortcut is >= 1 and <= 4 && WeaponItemsManager.Instance.OrNone()?.IsSemiInfinitAmmo != true;

    /// <summary>The weapon itself counts its ammunition.</summary>
    public override int GetCount() => 0;

    public override void AddCount(int count) { }

    /// <summary>The share of a target's outline within which the weapon fires by itself.</summary>
    public class AutoshootBorderItem
    {
        public float size = 0.7f;
        public float sizeZooming = 0.7f;
        /// <summary>Seconds that the crosshair must rest there.</summary>
        public float activationDelay = 0.5f;
    }

    public class AutoshootDistanceItem
    {
        public float maxDistance = 30;
        public float maxDistanceZooming = 30;
    }

    /// <summary>A share of a target's outline, and how fast the view turns within it.</summary>
    public class AimAssistantBorderItem
    {
        public float size = 1;
        public float sizeZooming = 1;
        public float sensitivityMult = 1;
    }
}
