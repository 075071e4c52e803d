namespace Korvath;

public static partial class MultiLanguages
{
    public static string PUMPING => Text();
    public static string SELECT_PUMPING => Text();
    public static string PUMPING_UPGRADE => Text();
    public static string ATTACK => Text();
    public static string DEFENSE => Text();
    public static string LOOT => Text();
    public static string SMALL_DAMAGE_INCREASE_BASIC_AND_MAIN_PUMPING => Text();
    public static string AVERAGE_DAMAGE_INCREASE_BASIC_AND_MAIN_PUMPING => Text();
    public static string BIG_DAMAGE_INCREASE_BASIC_AND_MAIN_PUMPING => Text();
    public static string SMALL_DAMAGE_INCREASE_SPECIAL_AND_HEAVY_PUMPING => Text();
    public static string AVERAGE_DAMAGE_INCREASE_SPECIAL_AND_HEAVY_PUMPING => Text();
    public static string BIG_DAMAGE_INCREASE_SPECIAL_AND_HEAVY_PUMPING => Text();
    public static string SMALL_DAMAGE_INCREASE_MELEE_PUMPING => Text();
    public static string AVERAGE_DAMAGE_INCREASE_MELEE_PUMPING => Text();
    public static string BIG_DAMAGE_INCREASE_MELEE_PUMPING => Text();
    public static string SMALL_HEALTH_MAX_INCREASE_PUMPING => Text();
    public static string AVERAGE_HEALTH_MAX_INCREASE_PUMPING => Text();
    public static string BIG_HEALTH_MAX_INCREASE_PUMPING => Text();
    public static string SMALL_ARMOR_MAX_INCREASE_PUMPING => Text();
    public static string AVERAGE_ARMOR_MAX_INCREASE_PUMPING => Text();
    public static string BIG_ARMOR_MAX_INCREASE_PUMPING => Text();
    public static string FASTAIDKIT_EFFICIENCY_PUMPING => Text();
    public static string ARMOR_EFFICIENCY_PUMPING => Text();
    public static string START_ULT_PUMPING => Text();
    public static string INCREASE_DROP_WEAPON_ONE_STAR_PUMPING => Text();
    public static string INCREASE_DROP_WEAPON_TWO_STAR_PUMPING => Text();
    public static string INCREASE_DROP_WEAPON_THREE_STAR_PUMPING => Text();
    public static string INCREASE_DROP_LOOT_PUMPING => Text();
    public static string INCREASE_CASH_REWARD_PUMPING => Text();
    public static string INCREASE_QUALITY_LOOT_PUMPING => Text();
    public static string INCREASE_QUALITY_AND_COUNT_LOOT_PUMPING => Text();
    public static string ULTA_PUMPING => Text();
}
