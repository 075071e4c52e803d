namespace Korvath;

// The entries of PlayerOfferSettingsData.

public abstract class AbstractOfferItem
{
    public int priority;
}

public class AdOfferItem : AbstractOfferItem
{
    public int offerTimerSeconds;
    public int offerCulldownSeconds;
}

public class HotOfferItem : AbstractOfferItem
{
    public int offerStartSessionNumber;
    public int bonusOfferTimerSeconds;
    public int discountOfferTimerSeconds;
    public int offerCulldownSeconds;
    public int extraOfferTriggerStepsCount;
}

public class WeaponSetOfferItem : AbstractOfferItem
{
    public int offerTimerSeconds;
    public int discountOfferTimerSeconds;
    public int offerCulldownSeconds;
    public int extraOfferTriggerStepsCount;
}

public class StarterPackOfferItem : AbstractOfferItem
{
    /// <summary>Counts once its first stage has been shown.</summary>
    public int activatedOfferPriority;
}

public class MegaHotOfferItem : AbstractOfferItem
{
    public int offerTimerSeconds;
    public int offerCulldownSeconds;
}

/// <summary>The kits of weapons by rank.</summary>
public enum WeaponSetType
{
    Sergeant = 0,
    Captain = 1,
    Major = 2,
    Colonel = 3,
    General = 4,
}

public class WeaponSetLocationTypeItem
{
    public int locationSerialNumber;
    public WeaponSetType type;
}

public class HotMoneyOfferCycleItem
{
    public int stepNumber;
    public int set01_Id;
    /// <summary>Nobody reads it.</summary>
    [RunTime] public bool set01_Bonus;
    public bool set01_Sale;
}

/// <summary>Up to three kits of one step, each by its distance from the one that suits the player.</summary>
public class WeaponSetOfferCycleItem
{
    public int stepNumber;
    public bool hasSet01;
    public int set01_Delta;
    public bool set01_Sale;
    public bool hasSet02;
    public int set02_Delta;
    public bool set02_Sale;
    public bool hasSet03;
    public int set03_Delta;
    public bool set03_Sale;
}

/// <summary>For each pack of money whether a step makes it larger or cheaper.</summary>
public class ExtraHotOfferCycleItem
{
    public int stepNumber;
    public bool hot01_Bonus;
    public bool hot01_Sale;
    public bool hot02_Bonus;
    public bool hot02_Sale;
    public bool hot03_Bonus;
    public bool hot03_Sale;
    public bool hot04_Bonus;
    public bool hot04_Sale;
    public bool hot05_Bonus;
    public bool hot05_Sale;
    public bool hot06_Bonus;
    public bool hot06_Sale;
}
