namespace Korvath;

/// <summary>Shows the parts of the time machine.</summary>
public class CarUpgradeCutsceneController : AbstractUpgradeCutsceneController
{
    public static CarUpgradeCutsceneController? Instance => SceneInstance<CarUpgradeCutsceneController>.Get();

    protected override CinematicCutsceneType FilmOfFinish => CinematicCutsceneType.CarBuildFinished;

    protected override bool IsBuildFinished => CarBuildManager.Instance.OrNone()?.IsBuildFinished() == true;
}
