namespace Korvath;

/// <summary>Shows the parts of the cannon.</summary>
public class CannonUpgradeCutsceneController : AbstractUpgradeCutsceneController
{
    public static CannonUpgradeCutsceneController? Instance => SceneInstance<CannonUpgradeCutsceneController>.Get();

    protected override CinematicCutsceneType FilmOfFinish => CinematicCutsceneType.CannonBuildFinished;

    protected override bool IsBuildFinished => CannonBuildManager.Instance.OrNone()?.IsBuildFinished() == true;
}
