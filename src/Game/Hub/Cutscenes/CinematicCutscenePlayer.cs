namespace Korvath;

/// <summary>Plays the scripted scenes of hub and levels. There are none yet, so each is over at once.</summary>
public partial class CinematicCutscenePlayer : AbstractCutsceneController
{
    private const float ShortPause = 0.1f;

    public static CinematicCutscenePlayer? Instance => SceneInstance<CinematicCutscenePlayer>.Get();

    /// <summary>Answers the scene's length in seconds, 0 if none began.</summary>
    public void ShowCutsceneWithTime(CinematicCutsceneType cutsceneType, out float cutsceneLength) => cutsceneLength = 0;

    /// <summary>Ends when no scene runs any more.</summary>
    public async Task ShowCutsceneAsync(CinematicCutsceneType cutsceneType)
    {
        ShowCutsceneWithTime(cutsceneType, out _);
        do
            await Wait.RealSeconds(ShortPause);
        while (isCutsceneNow);
    }
}
