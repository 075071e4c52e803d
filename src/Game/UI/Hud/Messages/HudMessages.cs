namespace Korvath;

/// <summary>What the rest of the game tells the player through the message column.</summary>
public static class HudMessages
{
    private static readonly GameMessageType[] OfFight =
    [
        GameMessageType.FreeModeWaveStarted, GameMessageType.FreeModeWaveEnded, GameMessageType.BattleStart,
        GameMessageType.StoryModeCheckpointWaveStarted, GameMessageType.StoryModeCheckpointWaveEnded, GameMessageType.StoryModeWaveEnded,
        GameMessageType.StoryModeStart, GameMessageType.StoryModeWavesLeft, GameMessageType.RoguelikeModeWaveEnded,
    ];

    public static void ShowWaveStartedNotification() => Announce(GameMessageType.FreeModeWaveStarted);

    public static void ShowFreeModeWaveEndedNotification() => Announce(GameMessageType.FreeModeWaveEnded);

    public static void ShowBattleStartNotification() => Announce(GameMessageType.BattleStart);

    public static void ShowStoryModeCheckpointWaveStartedNotification() => Announce(GameMessageType.StoryModeCheckpointWaveStarted);

    public static void ShowStoryModeCheckpointWaveEndedNotification() => Announce(GameMessageType.StoryModeCheckpointWaveEnded);

    public static void ShowStoryModeWaveEndedNotification() => Announce(GameMessageType.StoryModeWaveEnded);

    public static void ShowBattleStartNotificationOnStoryMode(int countWave) =>
        Announce(GameMessageType.StoryModeStart, () => Localization.Fill(MultiLanguages.STORY_MODE_START_WAVE_MESSAGE, countWave) + Plural("WAVE", countWave));

    public static void ShowBattleEndWaveNotificationOnStoryMode(int countWave) =>
        Announce(GameMessageType.StoryModeWavesLeft, () => Localization.Fill(MultiLanguages.STORY_MODE_WAVES_LEFT_MESSAGE, countWave) + Plural("WAVES", countWave));

    public static void ShowFindSecrets(int count, int all) =>
        Announce(GameMessageType.FindSecret, () => Localization.Fill(MultiLanguages.FIND_SECRETS_MESSAGE, count, all));

    /// <summary>Tells who has opened a room in vain when it is worth it again, if anybody knows.</summary>
    public static void ShowEmptySecret(TimeSpan? wait) =>
        Announce(GameMessageType.FindSecret, () => wait is not { } time ? MultiLanguages.NOTHING_HERE_YET
            : Localization.Fill(MultiLanguages.SECRET_EMPTY_MESSAGE, TournamentMenu.GetFormattedTime(time).ToLowerInvariant()));

    public static void ShowFinishRace() => Announce(GameMessageType.Message, () => MultiLanguages.FINISH_RACE_MESSAGE);

    /// <summary>Counts only while a tournament goes on.</summary>
    public static void ShowScoreRoguelikeLocation(int addScore)
    {
        if (TournamentManager.HasOpenTournament)
            Announce(GameMessageType.ScoreRoguelikeLocation, () => Localization.Fill(MultiLanguages.SCORE_ROGUELIKE_LOCATION, addScore));
    }

    public static void ShowScoreRoguelikeGame(int score, int place, Vector4 color) =>
        Announce(GameMessageType.ScoreRoguelikeGame, () => Localization.Fill(MultiLanguages.SCORE_ROGUELIKE_GAME, score, Digits(color), place));

    public static void ShowTournamentRoguelike(string place, Vector4 color, string time) =>
        Announce(GameMessageType.TournamentRoguelike, () => Localization.Fill(MultiLanguages.TOURNAMENT_ROGUELIKE_STATS, Digits(color), place, time));

    public static void ShowSkinNotification(int addCount, string additionalMessage, int skinGrade) =>
        ShowFound(GameMessageType.CollectSkin, addCount, additionalMessage, skinGrade);

    public static void ShowMedkitNotification(int addCount) => ShowFound(GameMessageType.CollectMedkit, addCount);

    /// <summary>Tells the player of money that he has earned.</summary>
    public static void ShowMoneyNotification(int addCount) => ShowFound(GameMessageType.CollectMoney, addCount);

    /// <summary>As above, for so many seconds.</summary>
    public static void ShowMoneyNotification(int addCount, float showTime) => ShowFound(GameMessageType.CollectMoney, addCount, showTime: showTime);

    public static void ShowDetailNotification(int addCount) => ShowFound(GameMessageType.CollectDetail, addCount);

    public static void ShowArmorNotification(int addCount) => ShowFound(GameMessageType.CollectArmor, addCount);

    public static void ShowRCoinNotification(int addCount) => ShowFound(GameMessageType.CollectRCoin, addCount);

    public static void ShowTicketsNotification(int addCount, float showTime) => ShowFound(GameMessageType.CollectTickets, addCount, showTime: showTime);

    public static void ShowAmmoNotification(int addCount, string additionalMessage) => ShowFound(GameMessageType.Ammo, addCount, additionalMessage);

    /// <summary>Tells what a weapon took of the cartridges or grenades that he found. Its button says that it was full, the column doesn't.</summary>
    public static void ShowAmmo(WeaponItemData weapon, int added)
    {
        ShortcutManager.Instance.OrNone()?.SpawnCountTextAdd(weapon.availableShortcut - 1, added > 0 ? $"+{added}" : MultiLanguages.MAX);
        if (added > 0)
            ShowAmmoNotification(added, weapon.itemName);
    }

    public static void ShowMiniPortalNotification(int addCount) => ShowFound(GameMessageType.CollectMiniPortal, addCount);

    /// <summary>Tells the player what to do next, in place of what stood there.</summary>
    public static void ShowTutorialTask(string localizationKey)
    {
        if (MessageViewManager.Instance is not { } messages)
            return;
        messages.HideTaskMessage();
        messages.ShowTaskMessage(localizationKey);
    }

    /// <summary>As <see cref="ShowTutorialTask"/> with words of the caller's.</summary>
    public static void ShowCustomTask(Func<string> words, float showTime = 0)
    {
        if (MessageViewManager.Instance is not { } messages)
            return;
        messages.HideTaskMessage();
        messages.ShowCustomTaskMessage(words, showTime);
    }

    public static void ShowStoryModeLastWaveEndedNotification() => ShowTutorialTask("STORY_MODE_LAST_WAVE_END_MESSAGE");

    public static void ShowRoguelikeModeWaveEndedNotification() => ShowTutorialTask("ROGUELIKE_MODE_WAVE_END_MESSAGE");

    public static void ShowReturnToBaseNotification() => ShowTutorialTask("RETURN_TO_BASE");

    public static void HideTutorialTask() => MessageViewManager.Instance.OrNone()?.HideTaskMessage();

    /// <summary>Takes away what was told about a fight: at home nobody comes.</summary>
    public static void HideFight()
    {
        foreach (var type in OfFight)
            MessageViewManager.Instance.OrNone()?.RemoveNotification(type);
    }

    private static void Announce(GameMessageType type, Func<string>? words = null) =>
        MessageViewManager.Instance.OrNone()?.ShowNotification(type, GameMessageGroup.Important, 0, words);

    private static void ShowFound(GameMessageType type, int count, string name = "", int skinGrade = 0, float showTime = 0) =>
        MessageViewManager.Instance.OrNone()?.ShowNotification(type, GameMessageGroup.Common, count, () => name, skinGrade, showTime);

    private static string? Plural(string word, int count) => Localization.Instance.GetTextByKey(AppUtilities.GetTimeWordTail(word, count));

    /// <summary>The texts bring the # themselves.</summary>
    private static string Digits(Vector4 colour) => Palette.Write(colour)[1..];
}
