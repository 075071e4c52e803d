namespace Korvath;

/// <summary>What the rest of the game tells the player through the message column.</summary>
public partial class GameGUIManager
{
    public void ShowWaveStartedNotification() => Announce(GameMessageType.FreeModeWaveStarted);

    public void ShowFreeModeWaveEndedNotification() => Announce(GameMessageType.FreeModeWaveEnded);

    public void ShowBattleStartNotification() => Announce(GameMessageType.BattleStart);

    public void ShowStoryModeCheckpointWaveStartedNotification() => Announce(GameMessageType.StoryModeCheckpointWaveStarted);

    public void ShowStoryModeCheckpointWaveEndedNotification() => Announce(GameMessageType.StoryModeCheckpointWaveEnded);

    public void ShowStoryModeWaveEndedNotification() => Announce(GameMessageType.StoryModeWaveEnded);

    public void ShowBattleStartNotificationOnStoryMode(int countWave) =>
        Announce(GameMessageType.StoryModeStart, Localization.Fill(MultiLanguages.STORY_MODE_START_WAVE_MESSAGE, countWave) + Plural("WAVE", countWave));

    public void ShowBattleEndWaveNotificationOnStoryMode(int countWave) =>
        Announce(GameMessageType.StoryModeWavesLeft, Localization.Fill(MultiLanguages.STORY_MODE_WAVES_LEFT_MESSAGE, countWave) + Plural("WAVES", countWave));

    public void ShowFindSecrets(int count, int all) =>
        Announce(GameMessageType.FindSecret, Localization.Fill(MultiLanguages.FIND_SECRETS_MESSAGE, count, all));

    public void ShowFinishRace() => Announce(GameMessageType.Message, MultiLanguages.FINISH_RACE_MESSAGE);

    /// <summary>Counts only while a tournament goes on.</summary>
    public void ShowScoreRoguelikeLocation(int addScore)
    {
        if (TournamentManager.HasOpenTournament)
            Announce(GameMessageType.ScoreRoguelikeLocation, Localization.Fill(MultiLanguages.SCORE_ROGUELIKE_LOCATION, addScore));
    }

    public void ShowScoreRoguelikeGame(int score, int place, Vector4 color) =>
        Announce(GameMessageType.ScoreRoguelikeGame, Localization.Fill(MultiLanguages.SCORE_ROGUELIKE_GAME, score, Digits(color), place));

    public void ShowTournamentRoguelike(int place, Vector4 color, string time) =>
        Announce(GameMessageType.TournamentRoguelike, Localization.Fill(MultiLanguages.TOURNAMENT_ROGUELIKE_STATS, Digits(color), place, time));

    public void ShowSkinNotification(int addCount, string additionalMessage, int skinGrade) =>
        ShowFound(GameMessageType.CollectSkin, addCount, additionalMessage, skinGrade);

    public void ShowMedkitNotification(int addCount) => ShowFound(GameMessageType.CollectMedkit, addCount);

    /// <summary>Tells the player of money that he has earned.</summary>
    public void ShowMoneyNotification(int addCount) => ShowFound(GameMessageType.CollectMoney, addCount);

    /// <summary>As above, for so many seconds.</summary>
    public void ShowMoneyNotification(int addCount, float showTime) => ShowFound(GameMessageType.CollectMoney, addCount, showTime: showTime);

    public void ShowDetailNotification(int addCount) => ShowFound(GameMessageType.CollectDetail, addCount);

    public void ShowArmorNotification(int addCount) => ShowFound(GameMessageType.CollectArmor, addCount);

    public void ShowRCoinNotification(int addCount) => ShowFound(GameMessageType.CollectRCoin, addCount);

    public void ShowTicketsNotification(int addCount, float showTime) => ShowFound(GameMessageType.CollectTickets, addCount, showTime: showTime);

    public void ShowAmmoNotification(int addCount, string additionalMessage) => ShowFound(GameMessageType.Ammo, addCount, additionalMessage);

    public void ShowMiniPortalNotification(int addCount) => ShowFound(GameMessageType.CollectMiniPortal, addCount);

    /// <summary>Tells the player what to do next, in place of what stood there.</summary>
    public void ShowTutorialTask(string localizationKey)
    {
        if (MessageViewManager.Instance is not { } messages)
            return;
        messages.HideTaskMessage();
        messages.ShowTaskMessage(localizationKey);
    }

    /// <summary>As <see cref="ShowTutorialTask"/> with a ready text.</summary>
    public void ShowCustomTask(string text, float showTime = 0)
    {
        if (MessageViewManager.Instance is not { } messages)
            return;
        messages.HideTaskMessage();
        messages.ShowCustomTaskMessage(text, showTime);
    }

    public void ShowStoryModeLastWaveEndedNotification() => ShowTutorialTask("STORY_MODE_LAST_WAVE_END_MESSAGE");

    public void ShowRoguelikeModeWaveEndedNotification() => ShowTutorialTask("ROGUELIKE_MODE_WAVE_END_MESSAGE");

    public void ShowReturnToBaseNotification() => ShowTutorialTask("RETURN_TO_BASE");

    public void HideTutorialTask() => MessageViewManager.Instance.OrNone()?.HideTaskMessage();

    public void HideCustomTask() => HideTutorialTask();

    public void HideReturnToBaseNotification() => HideTutorialTask();

    private static void Announce(GameMessageType type, string text = "") =>
        MessageViewManager.Instance.OrNone()?.ShowNotification(type, GameMessageGroup.Important, 0, text);

    private static void ShowFound(GameMessageType type, int count, string text = "", int skinGrade = 0, float showTime = 0) =>
        MessageViewManager.Instance.OrNone()?.ShowNotification(type, GameMessageGroup.Common, count, text, skinGrade, showTime);

    private static string? Plural(string word, int count) => Localization.Instance.GetTextByKey(AppUtilities.GetTimeWordTail(word, count));

    /// <summary>The texts bring the # themselves.</summary>
    private static string Digits(Vector4 colour) => Palette.Write(colour)[1..];
}
