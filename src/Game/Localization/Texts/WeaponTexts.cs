namespace Korvath;

public static partial class MultiLanguages
{
    public static string ARSENAL => Text();
    public static string GUNSHOP => Text();
    public static string SELECT => Text();
    public static string SELECTED => Text();
    public static string PURCHASED => Text();
    public static string POWER => Text();
    public static string OF_POWER => Text();
    public static string BASIC_WEAPON_CATEGORY => Text();
    public static string MAIN_WEAPON_CATEGORY => Text();
    public static string SPECIAL_WEAPON_CATEGORY => Text();
    public static string HEAVY_WEAPON_CATEGORY => Text();
    public static string MELEE_WEAPON_CATEGORY => Text();
    public static string OTHER_WEAPON_CATEGORY => Text();
    public static string WEAPONS_WEAPON_CATEGORY => Text();
    public static string PROPERTIES_WEAPON_CATEGORY => Text();

    public static string WEAPON_SKINS => Text();
    public static string SKIN => Text();
    public static string SKIN_GIFT_SOURCE => Text();
    public static string SKIN_PARTS_SOURCE => Text();
    public static string SKIN_PRIZE_SOURCE => Text();
    public static string SKIN_SET_SOURCE => Text();
    public static string SKIN_NEEDS_WEAPON => Text();
    public static string WEAPON_SKIN_PACKS => Text();
    public static string NEW_SKIN => Text();
    public static string SKIN_PACK => Text();
    public static string SKIN_PACK_1 => Text();
    public static string SKIN_PACK_2 => Text();
    public static string SKIN_PACK_3 => Text();
    public static string COLLECTION => Text();

    public static string SHUFFLE => Text();
    public static string SHUFFLE_DESC => Text();
    public static string UPGRADE => Text();
    public static string UPGRADE_DESC => Text();
    public static string REDEEM => Text();
    public static string REDEEM_DESC => Text();
}
