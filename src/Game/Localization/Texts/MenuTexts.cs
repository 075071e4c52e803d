namespace Korvath;

public static partial class MultiLanguages
{
    public static string START_GAME => Text();
    public static string PLAY => Text();
    public static string EXIT => Text();
    public static string MAIN_MENU => Text();
    public static string SETTINGS => Text();
    public static string QUALITY => Text();
    public static string LANGUAGE => Text();
    public static string SENSITIVITY_SETTINGS => Text();
    public static string MUSIC_VOLUME => Text();
    public static string SOUND_VOLUME => Text();
    public static string TARGET_FPS => Text();
    public static string AIM_ASSISTANCE => Text();
    public static string AUTOSHOOT => Text();
    public static string VIBRATION_SETTINGS => Text();
    public static string SETUP_INTERFACE => Text();
    public static string RESET => Text();
    public static string DONE => Text();
    public static string HIGH => Text();
    public static string MID => Text();
    public static string MED => Text();
    public static string LOW => Text();
    public static string MAX => Text();
    public static string MIN => Text();

    public static string HELLO_SETTINGS => Text();
    public static string ENTER_ACCOUNT_SETTINGS => Text();
    public static string EXIT_ACCOUNT_SETTINGS => Text();
    public static string RESET_SAVE_SETTINGS => Text();
    public static string SAVE_SETTINGS => Text();
    public static string WRITE_DEVELOPER_SETTINGS => Text();
    public static string TERMS_OF_USE_SETTINGS => Text();
    public static string PRIVACY_POLICY_SETTINGS => Text();
    public static string SAVE_PROGRESS_SETTINGS => Text();
    public static string SAVE_PROGRESS_INFO_SETTINGS => Text();
    public static string ENTER_WITH_SETTINGS => Text();
    public static string ID_SETTINGS => Text();
    public static string RESET_SAVE_PANEL => Text();
    public static string EXIT_ACCOUNT_PANEL => Text();
    public static string SELECT_SAVE => Text();
    public static string AUTH_ENTER_INFO_SERVER => Text();
    public static string AUTH_ENTER_INFO_LOCAL => Text();
    public static string AUTH_COMPARED_AT_BASE => Text();

    public static string FEEDBACK => Text();
    public static string EMAIL_US => Text();
    public static string EMAIL_US_DESCRIPTION => Text();
    public static string ENTER_MESSAGE_HERE => Text();
    public static string NOTIFICATION => Text();
    public static string CONFIRMATION_DIALOG_TEXT => Text();
    public static string PERSONAL_DATA_QUESTION => Text();
    public static string ACCEPT => Text();
    public static string PRIVACY_POLICY => Text();
    public static string TERMS_OF_USE => Text();
    public static string RATE_US_1 => Text();
    public static string RATE_US_2 => Text();
    public static string RATE_YES => Text();
    public static string RATE_LATER => Text();

    public static string YES => Text();
    public static string NO => Text();
    public static string OK => Text();
    public static string CANCEL => Text();
    public static string ARE_YOU_SURE => Text();
    public static string PLEASE_WAIT => Text();
    public static string ATTENTION => Text();
    public static string NO_INTERNET => Text();
    public static string INTERNET_MESSAGE => Text();
    public static string CONNECTION_ERROR => Text();
    public static string DLC_NO_INTERNET_ALERT => Text();
    public static string LOADING_DLC => Text();
    public static string DOWNLOAD_DLC => Text();
    public static string NOTHING_HERE_YET => Text();
    public static string TO_BE_CONTINUED => Text();
    public static string WORK_IN_PROGRESS => Text();
}
