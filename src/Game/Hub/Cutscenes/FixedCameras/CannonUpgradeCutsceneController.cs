namespace Korvath;

/// <summary>Shows the parts of the cannon.</summary>
public class CannonUpgradeCutsceneController : AbstractUpgradeCutsceneController
{
    /// <summary>Who knows which parts are installed.</summary>
    [Optional] public AbstractBuildManager? build;

    public static CannonUpgradeCutsceneController? Instance => SceneInstance<CannonUpgradeCutsceneController>.Get();

    protected override CinematicCutsceneType FilmOfFinish => CinematicCutsceneType.CannonBuildFinished;

    protected override bool IsBuildFinished => build.OrNone()?.IsBuildFinished() == true;
}
