namespace Korvath;

public enum WeaponItemCategory
{
    Basic = 1,
    Main = 2,
    Special = 3,
    Heavy = 4,
    Melee = 5,
    Other = 6,
}

public enum WeaponItemClass
{
    Firearm = 1,
    Flamethrower = 2,
    Melee = 3,
    Minigun = 4,
    Projectile = 5,
    Shotgun = 6,
    Throwing = 7,
}

/// <summary>What the shop and the arsenal know of a weapon.</summary>
public partial class WeaponItemData : DataAsset
{
    public int itemID;
    public WeaponItemCategory category = WeaponItemCategory.Main;
    public WeaponItemClass weaponClass = WeaponItemClass.Firearm;

    /// <summary>Whether the weapon may fire by itself and slow the view on a target.</summary>
    public bool hasAutoshoot;
    public AutoshootBorderItem autoshootBorder = new();
    public AutoshootDistanceItem autoshootDistance = new();
    public bool hasAimAssistant;
    public AimAssistantBorderItem outerBorder = new();
    public AimAssistantBorderItem innerBorder = new();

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
