namespace Korvath;

/// <summary>Tuning of the tricks by which fights stay fair, and of the player's last reserves.</summary>
public partial class TricksData : DataAsset
{
    /// <summary>Health at which the screen turns red.</summary>
    public float redScreenEdgeHP = 40;
    /// <summary>Percent less damage taken, and more damage dealt, while it is red.</summary>
    public float decraseDamageReceived;
    public float increasedRangeDamage;
    public float increasedMeleeDamage;
    public float increasedMeleeDamageNoBullet;
    /// <summary>What the last chance leaves, and for how long nothing more is taken.</summary>
    public float endHP;
    public float immortalitySeconds;
    public float speedReductionFastZombieNinja;

    public float zoneRangeNearest = 2;
    /// <summary>Also how far units see the player.</summary>
    public float zoneRangeFar = 8;
    public int zombieCountActivateDangerRestrictNearZone = 7;
    public int zombieCountActivateMortalRestrictNearZone = 7;
    /// <summary>Percent of speed taken from a unit right behind the player.</summary>
    public float restrictFarZoneLoweredSpeedZombie = 10;
    /// <summary>Seconds added to the pause between attacks.</summary>
    public float dangerRestrictIncraseCDbetweenAttak = 2;
    public float dangerRestrictDecreaseDamage = 10;
    public float mortalRestrictIncraseCDbetweenAttak = 1;
    public float mortalRestrictDecreaseDamage = 10;
    /// <summary>Hits between two that do nothing.</summary>
    public int mortalRestrictNullDamageAttackCount = 3;

    /// <summary>What the rays of unit eyes can hit. Empty, all units are blind.</summary>
    public LayerMask layerMask;
    /// <summary>What the rays between units and the player's eye can hit.</summary>
    public LayerMask layerMaskPlayer;

    /// <summary>Speed factor of units that nobody sees.</summary>
    public float multiplierSpeedZombieNotSee;
    /// <summary>Seconds for which a unit that has seen the player doesn't hurry.</summary>
    public float coolDownBoost = 3;

    /// <summary>Who moves this far is not idle.</summary>
    public int radiusReset = 2;
    public int countMortalOnIdle = 3;
    public List<string> additionalSkillsWithStay = [];
    public int countMortalOnIdleMeleeWeapon = 3;
    public List<string> additionalSkillsWithMeleeWeapon = [];

    /// <summary>A further speed factor of units that nobody sees while none at all is near the player or in his sight.</summary>
    public float multiplierSpeedZombieAlone = 1;
}
