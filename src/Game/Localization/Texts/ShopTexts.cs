namespace Korvath;

public static partial class MultiLanguages
{
    public static string BANK => Text();
    public static string MONEY => Text();
    public static string RCOIN => Text();
    public static string PROFIT => Text();
    public static string BUY => Text();
    public static string PURCHASE => Text();
    public static string FAST_SHOP => Text();
    public static string NOT_ENOUGH_MONEY => Text();
    public static string PURCHASE_THANKS => Text();
    public static string PURCHASE_COMPLETED => Text();
    public static string PRACTICE_STORE => Text();
    public static string PRACTICE_BALANCE => Text();
    public static string PRACTICE_LACK => Text();
    public static string PRACTICE_REFUSED => Text();
    public static string PRACTICE_ACCOUNT => Text();
    public static string SALE => Text();
    public static string ACTION => Text();
    public static string ADVERTISING => Text();
    public static string ADVERTISEMENT => Text();
    public static string FREE_AD => Text();
    public static string WATCH => Text();
    public static string AD_NOT_READY => Text();
    public static string VIDEO_RING => Text();
    public static string VIDEO_MEDKITS => Text();
    public static string VIDEO_PLANKS => Text();
    public static string VIDEO_PORTALS => Text();
    public static string VIDEO_BANK => Text();
    public static string VIDEO_RANGE => Text();
    public static string VIDEO_ROBOT => Text();

    public static string SET => Text();
    public static string PACKS => Text();
    public static string SET_0 => Text();
    public static string SET_1 => Text();
    public static string SET_2 => Text();
    public static string SET_3 => Text();
    public static string SET_4 => Text();
    public static string STARTER_SET => Text();
    public static string MASTER_SET => Text();
    public static string PRO_SET => Text();
    public static string SUPER_PACK => Text();
    public static string HOT => Text();
    public static string HOT_OFFER => Text();
    public static string EXTRA_HOT_OFFER => Text();
    public static string SUPER => Text();
    public static string MEGA_OFFER => Text();
    public static string MEGA_SALE => Text();
    public static string FREE_OFFER => Text();
    public static string MORE_MONEY => Text();
    public static string JUST_ONCE => Text();
    public static string ADD_MORE => Text();
    public static string TOTAL_COUNT => Text();
    public static string ITS_TIME_TO_BUY => Text();
    public static string FIRST_AID => Text();
    public static string REFUND_OFFER_ITEM => Text();
    public static string OFFER_PACKS_BUBBLE => Text();
    public static string OFFER_MEDKITS_BUBBLE => Text();

    public static string PORTALS => Text();
    public static string PORTALS_COUNT => Text();
    public static string MINI_PORTAL => Text();
    public static string PORTAL_PACK_0 => Text();
    public static string PORTAL_PACK_1 => Text();
    public static string PORTAL_OFFER_NAME => Text();

    public static string SECRET_ROOM_NOTIFICATION_TITLE => Text();
    public static string SECRET_ROOM_NOTIFICATION_BODY => Text();
    public static string BIG_SALE_NOTIFICATION_TITLE => Text();
    public static string BIG_SALE_NOTIFICATION_BODY => Text();
}
