namespace Korvath;

/// <summary>Takes the HUD out of the picture while a scripted scene runs, and offers to skip it if it is a film.</summary>
public class FilmCurtain : HudCurtain
{
    public GameObject skipper;

    protected override bool IsCovered => AbstractCutsceneController.isCutsceneNow;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        skipper.SetActive(CinematicCutscenePlayer.Instance.OrNone()?.IsPlaying == true);
    }
}
