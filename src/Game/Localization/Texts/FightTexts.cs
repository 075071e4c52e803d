namespace Korvath;

public static partial class MultiLanguages
{
    public static string START_MESSAGE => Text();
    public static string SPAWN_MESSAGE => Text();
    public static string SHOP_MESSAGE => Text();
    public static string GAME_OVER_MESSAGE => Text();
    public static string CHECKPOINT_START_MESSAGE => Text();
    public static string CHECKPOINT_END_MESSAGE => Text();
    public static string NOT_SAVED_MESSAGE => Text();
    public static string STORY_MODE_WAVE_END_MESSAGE => Text();
    public static string STORY_MODE_LAST_WAVE_END_MESSAGE => Text();
    public static string DANGER_ALERT => Text();
    public static string RETURN_TO_BASE => Text();

    public static string STORY_MODE_START_WAVE_MESSAGE => Text();
    public static string WAVE_1 => Text();
    public static string WAVE_2_4 => Text();
    public static string WAVE => Text();
    public static string STORY_MODE_START_WAVE_AIM => Text();
    public static string STORY_MODE_WAVES_LEFT_MESSAGE => Text();
    public static string WAVES_1 => Text();
    public static string WAVES_2_4 => Text();
    public static string WAVES => Text();

    public static string FIND_SECRETS_MESSAGE => Text();
    public static string SECRET_EMPTY_MESSAGE => Text();

    public static string YOUR_REWARDS => Text();
    public static string KILLED_X_ZOMBIES => Text();
    public static string PASSED_X_WAVES => Text();
    public static string FELL_IN_WAVE => Text();
    public static string NEXT_TIME_FROM_WAVE => Text();
    public static string SECRETS_X => Text();
    // The sixth letter is a Cyrillic С, as in every place that names this key.
    public static string YOUR_СOLLECTED_ITEMS => Text();
    public static string COLLECTED_ITEMS_WILL_BE_LOST => Text();
    public static string UNSAVED_ITEMS_WILL_BE_LOST => Text();
    public static string CLAIM => Text();
    public static string TAKE => Text();

    public static string LEAVE_ALL => Text();
    public static string SAVE_ALL => Text();
}
