namespace Korvath;

public static partial class MultiLanguages
{
    public static string LEVEL => Text();
    public static string LOCATION => Text();
    public static string ENTER => Text();
    public static string LEVEL_MAP => Text();
    public static string LEVEL_SHOP_MESSAGE => Text();
    public static string X_WAVES => Text();
    public static string COMPLETE_LEVEL => Text();
    public static string QUOTED => Text();
    public static string NEED_INSTALL_DETAIL => Text();
    public static string CLASSIC_LOCATION_CATEGORY => Text();
    public static string HARDCORE_LOCATION_CATEGORY => Text();
    public static string TIMESHIFTING_LOCATION_CATEGORY => Text();

    public static string LOCATION_CHURCH => Text();
    public static string LOCATION_METRO => Text();
    public static string LOCATION_HOUSE => Text();
    public static string LOCATION_HALL => Text();
    public static string LOCATION_FLAT => Text();
    public static string LOCATION_SALOON => Text();
    public static string LOCATION_OFFICE => Text();
    public static string LOCATION_CASTLE => Text();
    public static string LOCATION_MARKET => Text();
    public static string LOCATION_SPACE => Text();
    public static string LOCATION_CLINIC => Text();
    public static string LOCATION_SEWER => Text();
    public static string LOCATION_CAFE => Text();
    public static string LOCATION_AREA51 => Text();
    public static string LOCATION_TEMPLE => Text();
    public static string LOCATION_AN_AMUSEMENT_ARCADE => Text();
    public static string LOCATION_CONCERT_HALL => Text();
    public static string LOCATION_DEFENSE => Text();
    public static string LOCATION_GARAGE => Text();
    public static string LOCATION_PORTAL => Text();
    public static string LOCATION_DUNGEON_1 => Text();
    public static string LOCATION_DUNGEON_2 => Text();
    public static string LOCATION_ICE_CAVE => Text();
    public static string LOCATION_LIBRARY => Text();
    public static string LOCATION_MILITARY_BASE => Text();
    public static string LOCATION_HAUNTED_HOUSE => Text();
    public static string LOCATION_PRISON => Text();
    public static string LOCATION_DUST_TOWN => Text();
    public static string LOCATION_TRASH => Text();
    public static string LOCATION_FARM => Text();
    public static string LOCATION_USSR => Text();
    public static string LOCATION_FOREST => Text();
    public static string LOCATION_CYBERPUNK => Text();
    public static string LOCATION_DARKLAND => Text();
    public static string LOCATION_RESORT_HOTEL => Text();
    public static string LOCATION_STREET => Text();
    public static string LOCATION_HAMLET => Text();
    public static string LEVEL_0 => Text();
    public static string LEVEL_1 => Text();
    public static string LEVEL_2 => Text();
    public static string LEVEL_3 => Text();
    public static string LEVEL_4 => Text();

    public static string COMPLETE_TUTORIAL_TASK => Text();
    public static string BUILD_TIME_MACHINE_TASK => Text();
    public static string COMPLETE_LEVEL_TASK => Text();
    public static string GET_LUCKYWHEEL_REWARD_TASK => Text();
    public static string GO_UNSTABLE_PORTAL_TASK => Text();
    public static string FIND_SECRET_ROOM_TASK => Text();
    public static string ALL_TASKS_COMPLETED => Text();
    public static string BUILD_CANNON_TASK => Text();
}
