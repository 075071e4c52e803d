namespace Korvath;

// Films and music of a tutorial. It goes on being asked while they play.
public abstract partial class AbstractTutorial
{
    private const float ShortPause = 0.1f;
    private const float CaptionDelay = 0.5f;

    private int _filmsDue;

    /// <summary>The film of this stage has ended, was skipped or didn't begin.</summary>
    protected bool IsFilmOver => IsStageShown && _filmsDue == 0 && !AbstractCutsceneController.isCutsceneNow;

    /// <summary>Starts a film for whose end the stage waits.</summary>
    protected async void PlayFilm(CinematicCutsceneType cutsceneType, float delay = 0)
    {
        if (delay > 0)
        {
            _filmsDue++;
            await Wait.Seconds(delay); // the game stands while a window is open, and the film would begin under it
            _filmsDue--;
        }
        if (isActiveNow)
            Begin(cutsceneType);
    }

    /// <summary>Ends with the film, or so many seconds after it.</summary>
    protected static async Task ShowCutscene(CinematicCutsceneType cutsceneType, float delay = 0, float endingOffset = 0)
    {
        if (delay > 0)
            await Wait.RealSeconds(delay);
        var wait = Begin(cutsceneType) + endingOffset;
        await Wait.RealSeconds(wait > 0 ? wait : ShortPause);
    }

    /// <summary>A film with a line of text under it. The text goes with the last whole second.</summary>
    protected static IEnumerator<Wait> ShowCutsceneWithCallback(CinematicCutsceneType cutsceneType, string message, Action? callback)
    {
        CinematicCutsceneUI.Instance.OrNone()?.Show(message, CaptionDelay);
        yield return Wait.Seconds((int)Begin(cutsceneType));
        CinematicCutsceneUI.Instance.OrNone()?.Hide();
        callback?.Invoke();
    }

    protected static void PlayMusic(SoundReference soundEvent) =>
        _musicManager?.AddEventInstance(soundEvent, startVolume: 1, randomizeStartTimeWhenRepeat: false, deactivateOtherInstances: true);

    protected static void StopMusic(float delay) => _tutorialManager?.StartRoutine(StopMusicLater(delay));

    private static float Begin(CinematicCutsceneType cutsceneType)
    {
        var length = 0f;
        _cutscenePlayer?.ShowCutsceneWithTime(cutsceneType, out length);
        return length;
    }

    private static IEnumerator<Wait> StopMusicLater(float delay)
    {
        yield return Wait.RealSeconds(delay);
        _musicManager?.StopAllMusic();
    }
}
