namespace Korvath;

public static partial class MultiLanguages
{
    public static string TRY_YOUR_LUCK => Text();
    public static string SPIN => Text();
    public static string DUPLICATE => Text();
    public static string LUCKY_WHEEL_NEXT_ATTEMPT => Text();
    public static string PORTAL_WHEEL_ITEM => Text();
    public static string TICKET_WHEEL_ITEM => Text();
    public static string TICKETS => Text();
    public static string TICKETS_PACK_1 => Text();
    public static string JACKPOT => Text();

    public static string REWARD => Text();
    public static string YOUR_REWARD => Text();
    public static string ACCEPT_REWARD => Text();
    public static string DAILY_REWARD => Text();
    public static string DAILY_REWARD_DESC => Text();
    public static string DAY_NUMBER => Text();
    public static string LOOTBOX_OPEN_QUESTION => Text();
    public static string LOOTBOX_OPEN_DESCR => Text();

    public static string BATTLE_PASS => Text();
    public static string BP_BATTLE => Text();
    public static string BP_PASS => Text();
    public static string BP_FREE => Text();
    public static string GET_LEVEL => Text();
    public static string TOP_REWARD => Text();
    public static string BATTLE_PASS_RESULT => Text();
    public static string BP_TUTORIAL_1 => Text();
}
