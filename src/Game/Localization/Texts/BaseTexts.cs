namespace Korvath;

public static partial class MultiLanguages
{
    public static string WORKSHOP => Text();
    public static string SUPPLIES => Text();
    public static string PLANKS => Text();
    public static string PLANK => Text();
    public static string PLANK_0 => Text();
    public static string STRENGTH => Text();
    public static string MEDKIT => Text();
    public static string MEDKITS => Text();
    public static string MEDKITS_COUNT => Text();
    public static string GRENADES_COUNT => Text();
    public static string CONSUMABLE_SET => Text();
    public static string UPGRADE_BUTTON => Text();
    public static string REQUIRE_UPGRADE => Text();
    public static string HEALTH_LVL1 => Text();
    public static string HEALTH_LVL2 => Text();
    public static string HEALTH_LVL3 => Text();
    public static string ARMOR_LVL1 => Text();
    public static string ARMOR_LVL2 => Text();
    public static string ARMOR_LVL3 => Text();
    public static string ITEM_LEVEL => Text();
    public static string HEALTHUPGRADES => Text();
    public static string ARMORUPGRADES => Text();
    public static string REQUIRES => Text();

    public static string INSTALL => Text();
    public static string INSTALLED => Text();
    public static string UPGRADE_SHOP => Text();
    public static string MAX_LEVEL => Text();
    public static string CANNON_FINISHED => Text();
    public static string NEW_DETAIL => Text();
    public static string DETAILS => Text();
    public static string HANGAR => Text();
    public static string BASE => Text();
    public static string ZONEBASE_UPGRADE_CATEGORY => Text();
    public static string SHOPS_UPGRADE_CATEGORY => Text();
    public static string PORTALS_ZONEBASE_CATEGORY => Text();
    public static string RECREATION_ZONEBASE_CATEGORY => Text();
    public static string GARAGE_ZONEBASE_CATEGORY => Text();
    public static string TRAINING_ZONEBASE_CATEGORY => Text();
    public static string PRIVATE_ZONEBASE_CATEGORY => Text();
    public static string DEFAULT_ZONESTYLE_CATEGORY => Text();
    public static string FANTASY_ZONESTYLE_CATEGORY => Text();
    public static string MODERN_ZONESTYLE_CATEGORY => Text();
    public static string MILITARY_ZONESTYLE_CATEGORY => Text();
    public static string INTERIOR_DESIGN => Text();

    public static string SHOOTING_PRACTICE_TUTORIAL_BUBBLE => Text();
    public static string START_SHOOTING_PRACTICE => Text();
    public static string PRACTICE_OVER => Text();
    public static string TARGETS => Text();
    public static string HEADSHOTS => Text();
    public static string TRAINING_RESULT => Text();
}
