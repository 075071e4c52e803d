using System.Reflection;

namespace Korvath;

/// <summary>The sounds that code plays by key. The content check holds them against the sound packs.</summary>
public static class SoundKeys
{
    public const string WEAPON_SELECT = nameof(WEAPON_SELECT);
    public const string GAME_MODE_WINDOW_OPEN = nameof(GAME_MODE_WINDOW_OPEN);
    public const string MEDKIT_HEALING = nameof(MEDKIT_HEALING);
    public const string OFFER_INFO_BUTTON = nameof(OFFER_INFO_BUTTON);
    public const string PICK_UP_ITEM = nameof(PICK_UP_ITEM);
    public const string REANIMATION_HEARTBEAT = nameof(REANIMATION_HEARTBEAT);
    public const string CHEST_OPEN = nameof(CHEST_OPEN);
    public const string CHEST_REFUSED = nameof(CHEST_REFUSED);
    public const string DAILY_REWARD_WINDOW_OPEN = nameof(DAILY_REWARD_WINDOW_OPEN);
    public const string DEATH_HEARTBEAT = nameof(DEATH_HEARTBEAT);
    public const string DEATH_WINDOW_OPEN = nameof(DEATH_WINDOW_OPEN);
    public const string RESULT_WINDOW_AD_BUTTON_HIDE = nameof(RESULT_WINDOW_AD_BUTTON_HIDE);
    public const string RESULT_WINDOW_DAILY_OPEN_BIG = nameof(RESULT_WINDOW_DAILY_OPEN_BIG);
    public const string RESULT_WINDOW_DAILY_OPEN_SMALL = nameof(RESULT_WINDOW_DAILY_OPEN_SMALL);
    public const string RESULT_WINDOW_FREE_MODE_OPEN = nameof(RESULT_WINDOW_FREE_MODE_OPEN);
    public const string RESULT_WINDOW_ROW = nameof(RESULT_WINDOW_ROW);
    public const string RESULT_WINDOW_STORY_MODE_OPEN = nameof(RESULT_WINDOW_STORY_MODE_OPEN);
    public const string REWARD_CELL = nameof(REWARD_CELL);
    public const string ROGUELIKE_WEAPON_LOOT_PANEL_OPEN = nameof(ROGUELIKE_WEAPON_LOOT_PANEL_OPEN);
    public const string ROGUELIKE_WEAPON_LOOT_PANEL_CLOSE = nameof(ROGUELIKE_WEAPON_LOOT_PANEL_CLOSE);
    public const string ROGUELIKE_WEAPON_EFFECTS_WINDOW_OPEN = nameof(ROGUELIKE_WEAPON_EFFECTS_WINDOW_OPEN);
    public const string ROGUELIKE_WEAPON_CHANGE = nameof(ROGUELIKE_WEAPON_CHANGE);
    public const string ROGUELIKE_PERKS_LEVEL_MAX = nameof(ROGUELIKE_PERKS_LEVEL_MAX);
    public const string ROGUELIKE_PERKS_LEVEL_UP = nameof(ROGUELIKE_PERKS_LEVEL_UP);
    public const string ROGUELIKE_INFO_POPUP = nameof(ROGUELIKE_INFO_POPUP);
    public const string ROGUELIKE_ULTA_BUTTON_POPUP = nameof(ROGUELIKE_ULTA_BUTTON_POPUP);
    public const string ROGUELIKE_PAUSE_STATS_BUTTON_CLICK = nameof(ROGUELIKE_PAUSE_STATS_BUTTON_CLICK);
    public const string ROGUELIKE_PAUSE_STATS_POPUP = nameof(ROGUELIKE_PAUSE_STATS_POPUP);
    public const string ROGUELIKE_SELECTION_BONUS_WINDOW_BONUS_BUTTONS_POPUP = nameof(ROGUELIKE_SELECTION_BONUS_WINDOW_BONUS_BUTTONS_POPUP);
    public const string ROGUELIKE_SELECTION_BONUS_WINDOW_OPEN = nameof(ROGUELIKE_SELECTION_BONUS_WINDOW_OPEN);
    public const string SHOOTING_GALLERY_COUNTDOWN_TICK = nameof(SHOOTING_GALLERY_COUNTDOWN_TICK);
    public const string SHOOTING_GALLERY_RESULT_BIG = nameof(SHOOTING_GALLERY_RESULT_BIG);
    public const string SHOOTING_GALLERY_RESULT_SMALL = nameof(SHOOTING_GALLERY_RESULT_SMALL);
    public const string TELEPORTATION = nameof(TELEPORTATION);
    public const string WAVE_HORN = nameof(WAVE_HORN);
    public const string YOUR_REWARD = nameof(YOUR_REWARD);

    public const string ADD_AMMO = nameof(ADD_AMMO);
    public const string BANK_COINS_LARGE = nameof(BANK_COINS_LARGE);
    public const string BANK_COINS_MIDDLE = nameof(BANK_COINS_MIDDLE);
    public const string BANK_COINS_SMALL = nameof(BANK_COINS_SMALL);
    public const string BANK_SET = nameof(BANK_SET);
    public const string DEMO_SKIN_UNLOCK = nameof(DEMO_SKIN_UNLOCK);
    public const string DEMO_TEXT_SHOW = nameof(DEMO_TEXT_SHOW);
    public const string DEMO_WEAPON_HIDE = nameof(DEMO_WEAPON_HIDE);
    public const string DEMO_WEAPON_SHOW = nameof(DEMO_WEAPON_SHOW);
    public const string WEAPON_TAKEN = nameof(WEAPON_TAKEN);
    public const string WORKSHOP_BOUGHT = nameof(WORKSHOP_BOUGHT);

    public const string ROGUELIKE_PERKS_TUTORIAL_1ST_MESSAGE = nameof(ROGUELIKE_PERKS_TUTORIAL_1ST_MESSAGE);
    public const string ROGUELIKE_PERKS_TUTORIAL_2ND_MESSAGE = nameof(ROGUELIKE_PERKS_TUTORIAL_2ND_MESSAGE);
    public const string ROGUELIKE_RACE_FINISH_1ST_PLACE_TITLE = nameof(ROGUELIKE_RACE_FINISH_1ST_PLACE_TITLE);
    public const string ROGUELIKE_RACE_FINISH_JINGLE_LOSE = nameof(ROGUELIKE_RACE_FINISH_JINGLE_LOSE);
    public const string ROGUELIKE_RACE_FINISH_JINGLE_WIN = nameof(ROGUELIKE_RACE_FINISH_JINGLE_WIN);
    public const string ROGUELIKE_RACE_WINDOW_CLOSE_FINISH = nameof(ROGUELIKE_RACE_WINDOW_CLOSE_FINISH);
    public const string ROGUELIKE_RACE_WINDOW_CLOSE_IF_TIMER = nameof(ROGUELIKE_RACE_WINDOW_CLOSE_IF_TIMER);
    public const string ROGUELIKE_RACE_WINDOW_OPEN = nameof(ROGUELIKE_RACE_WINDOW_OPEN);
    public const string ROGUELIKE_RACE_WINDOW_OPEN_BUTTONS_SHOW = nameof(ROGUELIKE_RACE_WINDOW_OPEN_BUTTONS_SHOW);
    public const string ROGUELIKE_TOURNAMENT_NEW_POSITION = nameof(ROGUELIKE_TOURNAMENT_NEW_POSITION);
    public const string ROGUELIKE_TOURNAMENT_PRIZE = nameof(ROGUELIKE_TOURNAMENT_PRIZE);
    public const string ROGUELIKE_TOURNAMENT_RESULT_BANNER_REMOVE = nameof(ROGUELIKE_TOURNAMENT_RESULT_BANNER_REMOVE);
    public const string ROGUELIKE_TOURNAMENT_RESULT_JINGLE_DOWNGRADE = nameof(ROGUELIKE_TOURNAMENT_RESULT_JINGLE_DOWNGRADE);
    public const string ROGUELIKE_TOURNAMENT_RESULT_JINGLE_UPGRADE = nameof(ROGUELIKE_TOURNAMENT_RESULT_JINGLE_UPGRADE);
    public const string ROGUELIKE_TOURNAMENT_RESULT_SCROLL_STOP = nameof(ROGUELIKE_TOURNAMENT_RESULT_SCROLL_STOP);
    public const string ROGUELIKE_TOURNAMENT_RESULT_SCROLL_STOP_TOP_PLACE = nameof(ROGUELIKE_TOURNAMENT_RESULT_SCROLL_STOP_TOP_PLACE);
    public const string ROGUELIKE_TOURNAMENT_RESULT_WINDOW_CLOSE = nameof(ROGUELIKE_TOURNAMENT_RESULT_WINDOW_CLOSE);
    public const string ROGUELIKE_TOURNAMENT_RESULT_WINDOW_OPEN = nameof(ROGUELIKE_TOURNAMENT_RESULT_WINDOW_OPEN);
    public const string ROGUELIKE_TOURNAMENT_SCROLL_TICK = nameof(ROGUELIKE_TOURNAMENT_SCROLL_TICK);
    public const string ROGUELIKE_TOURNAMENT_SCROLL_TICK_ANIMATION = nameof(ROGUELIKE_TOURNAMENT_SCROLL_TICK_ANIMATION);
    public const string ROGUELIKE_TOURNAMENT_TILE_STICK = nameof(ROGUELIKE_TOURNAMENT_TILE_STICK);
    public const string ROGUELIKE_TOURNAMENT_TILE_UNSTICK = nameof(ROGUELIKE_TOURNAMENT_TILE_UNSTICK);

    public const string CAR_UPGRADE_FIRST_DETAIL_JINGLE = nameof(CAR_UPGRADE_FIRST_DETAIL_JINGLE);
    public const string CAR_UPGRADE_GEARS_FLY_1 = nameof(CAR_UPGRADE_GEARS_FLY_1);
    public const string CAR_UPGRADE_GEARS_FLY_1_13 = nameof(CAR_UPGRADE_GEARS_FLY_1_13);
    public const string CAR_UPGRADE_GEARS_FLY_13_26 = nameof(CAR_UPGRADE_GEARS_FLY_13_26);
    public const string CAR_UPGRADE_GEARS_FLY_26_40 = nameof(CAR_UPGRADE_GEARS_FLY_26_40);
    public const string CAR_UPGRADE_PROGRESSBAR_FILL = nameof(CAR_UPGRADE_PROGRESSBAR_FILL);
    public const string UPGRADE_SHOP_DOOR = nameof(UPGRADE_SHOP_DOOR);

    public const string FREE_TUTORIAL_INTERIOR_STYLE_SWITCH = nameof(FREE_TUTORIAL_INTERIOR_STYLE_SWITCH);
    public const string FREE_TUTORIAL_QUESTION_TRIGGER_ENTER = nameof(FREE_TUTORIAL_QUESTION_TRIGGER_ENTER);
    public const string TUTORIAL_AREA_DESELECT = nameof(TUTORIAL_AREA_DESELECT);
    public const string TUTORIAL_AREA_SELECT = nameof(TUTORIAL_AREA_SELECT);
    public const string TUTORIAL_CAR_WHEELS_JINGLE = nameof(TUTORIAL_CAR_WHEELS_JINGLE);
    public const string TUTORIAL_MAIN_FIRST_DETAIL_JINGLE = nameof(TUTORIAL_MAIN_FIRST_DETAIL_JINGLE);
    public const string TUTORIAL_MAIN_GO_GET_GUN_JINGLE = nameof(TUTORIAL_MAIN_GO_GET_GUN_JINGLE);
    public const string TUTORIAL_MAIN_GO_TO_PORTAL_JINGLE = nameof(TUTORIAL_MAIN_GO_TO_PORTAL_JINGLE);
    public const string TUTORIAL_MAIN_HELLO_HERO_JINGLE = nameof(TUTORIAL_MAIN_HELLO_HERO_JINGLE);
    public const string TUTORIAL_MAIN_NEED_TIME_MACHINE_JINGLE = nameof(TUTORIAL_MAIN_NEED_TIME_MACHINE_JINGLE);
    public const string TUTORIAL_OTHER_JINGLE = nameof(TUTORIAL_OTHER_JINGLE);
    public const string TUTORIAL_SECRET_FIRST_SKIN_PART_JINGLE = nameof(TUTORIAL_SECRET_FIRST_SKIN_PART_JINGLE);
    public const string TUTORIAL_SECRET_OPEN_JINGLE = nameof(TUTORIAL_SECRET_OPEN_JINGLE);
    public const string TUTORIAL_WORKSHOP_JINGLE = nameof(TUTORIAL_WORKSHOP_JINGLE);

    public const string BATTLE_PASS_BAR = nameof(BATTLE_PASS_BAR);
    public const string LUCKY_WHEEL_LEVER = nameof(LUCKY_WHEEL_LEVER);
    public const string LUCKY_WHEEL_REWARD_DUPLICATE = nameof(LUCKY_WHEEL_REWARD_DUPLICATE);
    public const string LUCKY_WHEEL_REWARD_SELECTED = nameof(LUCKY_WHEEL_REWARD_SELECTED);
    public const string LUCKY_WHEEL_REWARD_SHOW = nameof(LUCKY_WHEEL_REWARD_SHOW);
    public const string LUCKY_WHEEL_TICK = nameof(LUCKY_WHEEL_TICK);

    public const string BULLET_ENEMY_IMPACT = nameof(BULLET_ENEMY_IMPACT);
    public const string BULLET_HEADSHOT_ENEMY_IMPACT = nameof(BULLET_HEADSHOT_ENEMY_IMPACT);
    public const string BUCKSHOT_ENEMY_IMPACT = nameof(BUCKSHOT_ENEMY_IMPACT);

    internal static bool IsInAnyPack(string key, ContentStore content) => content.AllAssets<SoundPackList>().Any(pack => pack.GetSoundItem(key) is not null);

    private sealed class PlayedKeysCheck : IContentCheck
    {
        public void Check(ContentStore content)
        {
            if (!content.AllAssets<SoundPackList>().Any())
                return;
            foreach (var key in typeof(SoundKeys).GetFields(BindingFlags.Public | BindingFlags.Static))
                if (!IsInAnyPack(key.Name, content))
                    content.Report(new ContentFault("data/Sounds/InterfaceSounds.xml", 1, $"no pack has the sound {key.Name}, which the game plays"));
        }
    }
}

/// <summary>A field that holds a key of the sound packs.</summary>
public sealed class SoundKeyAttribute : KeyAttribute
{
    public override string Kind => "sound key";

    public override bool IsKnown(string key, ContentStore content) => SoundKeys.IsInAnyPack(key, content);
}
