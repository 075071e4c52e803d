namespace Korvath;

public static partial class MultiLanguages
{
    public static string PROLOGUE_TUTORIAL_1 => Text();
    public static string PROLOGUE_TUTORIAL_2 => Text();
    public static string PROLOGUE_TUTORIAL_3 => Text();
    public static string PROLOGUE_TUTORIAL_4 => Text();
    public static string PROLOGUE_TUTORIAL_5 => Text();
    public static string PROLOGUE_TUTORIAL_6 => Text();
    public static string PROLOGUE_TUTORIAL_7 => Text();
    public static string PROLOGUE_TUTORIAL_8 => Text();
    public static string PROLOGUE_TUTORIAL_9 => Text();
    public static string PROLOGUE_TUTORIAL_10 => Text();
    public static string PROLOGUE_TUTORIAL_11 => Text();
    public static string PROLOGUE_TUTORIAL_12 => Text();
    public static string PROLOGUE_TUTORIAL_13 => Text();
    public static string PROLOGUE_ARMORY => Text();
    public static string PROLOGUE_STORAGE => Text();
    public static string PROLOGUE_HANGAR => Text();

    public static string MAIN_TUTORIAL_NEW_1 => Text();
    public static string MAIN_TUTORIAL_NEW_2 => Text();
    public static string MAIN_TUTORIAL_NEW_3 => Text();
    public static string MAIN_TUTORIAL_NEW_4 => Text();
    public static string TUTORIAL_1 => Text();
    public static string TUTORIAL_2 => Text();
    public static string TUTORIAL_3 => Text();
    public static string TUTORIAL_4 => Text();
    public static string TUTORIAL_5 => Text();
    public static string TUTORIAL_6 => Text();
    public static string TUTORIAL_7 => Text();
    public static string TUTORIAL_8 => Text();
    public static string TUTORIAL_9 => Text();
    public static string TUTORIAL_10 => Text();
    public static string TUTORIAL_11 => Text();
    public static string TUTORIAL_12 => Text();
    public static string TUTORIAL_13 => Text();
    public static string TUTORIAL_PART2_1 => Text();
    public static string TUTORIAL_PART2_2 => Text();
    public static string TUTORIAL_PART2_3 => Text();

    public static string SECRET_TUTORIAL_1 => Text();
    public static string SECRET_TUTORIAL_2 => Text();
    public static string SECRET_TUTORIAL_3 => Text();
    public static string SECRET_TUTORIAL_4 => Text();
    public static string SECRET_TUTORIAL_5 => Text();
    public static string SECRET_TUTORIAL_6 => Text();
    public static string PLANK_TUTORIAL_1 => Text();
    public static string CAR_TUTORIAL_1 => Text();
    public static string CAR_TUTORIAL_2 => Text();
    public static string CAR_TUTORIAL_3 => Text();
    public static string CAR_TUTORIAL_4 => Text();
    public static string UPGRADE_SHOP_TUTORIAL_1 => Text();
    public static string FAST_SHOP_TUTORIAL_1 => Text();
    public static string SETTINGS_TUTORIAL_1 => Text();
    public static string PLANKS_TUTORIAL_1 => Text();
    public static string PLANKS_TUTORIAL_2 => Text();
    public static string PORTAL_TUTORIAL_1 => Text();
    public static string PORTAL_TUTORIAL_2 => Text();
    public static string CANNON_TUTORIAL_1 => Text();
    public static string CANNON_PLAN => Text();
    public static string CANNON_TUTORIAL_2 => Text();
    public static string CANNON_TUTORIAL_3 => Text();
    public static string COMMAND_POST => Text();
    public static string CANNON_TUTORIAL_4 => Text();
    public static string CANNON_TUTORIAL_5 => Text();
    public static string CANNON_TUTORIAL_6 => Text();
    public static string GAMEMODE_PORTAL_TUTORIAL_BUBBLE => Text();

    public static string FREE_TUTORIAL_LUCKY_WHEEL => Text();
    public static string FREE_TUTORIAL_BANK => Text();
    public static string FREE_TUTORIAL_WORKSHOP => Text();
    public static string FREE_TUTORIAL_SECRET => Text();
    public static string FREE_TUTORIAL_WEAPON_SKIN => Text();
    public static string FREE_TUTORIAL_SHOOTING_GALLERY => Text();
    public static string FREE_TUTORIAL_INTERIOR => Text();
    public static string FREE_TUTORIAL_SETTINGS => Text();
    public static string FREE_TUTORIAL_GAMEMODE => Text();
    public static string FREE_TUTORIAL_HANGAR_INFO => Text();
    public static string FREE_TUTORIAL_GAMEMODE_INFO => Text();

    public static string AIM_TUTORIAL_HEADER => Text();
    public static string AIM_TUTORIAL_DESCRIPTION => Text();
    public static string AIM_TUTORIAL_DESCRIPTION_KEYS => Text();
    public static string AIM_TUTORIAL_HINT => Text();
    public static string AIM_TUTORIAL_HINT_KEYS => Text();
    public static string AIM_TUTORIAL_HINT_PAD => Text();
}
