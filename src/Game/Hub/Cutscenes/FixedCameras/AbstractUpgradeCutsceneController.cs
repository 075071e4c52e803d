namespace Korvath;

/// <summary>Shows each new part of something that is built in the base, and the whole once it is finished.</summary>
public abstract class AbstractUpgradeCutsceneController : AbstractCutsceneController
{
    public List<UpgradeCutsceneItem> detailCutscenesList = [];

    protected abstract CinematicCutsceneType FilmOfFinish { get; }

    protected abstract bool IsBuildFinished { get; }

    /// <summary>A part without a scene of its own is simply there.</summary>
    public override void ShowCutscene(int itemId)
    {
        if (detailCutscenesList.Find(item => item.detailId == itemId) is not { } cutscene)
            return;
        Begin(cutscene);
        GameGUIManager.Instance.OrNone()?.SwitchControl(false);
    }

    protected override void OnCutsceneEnded(AbstractCutscene cutscene)
    {
        base.OnCutsceneEnded(cutscene);
        GameGUIManager.Instance.OrNone()?.SwitchControl(true);
        if (IsBuildFinished)
            _ = CinematicCutscenePlayer.Instance.OrNone()?.ShowCutsceneAsync(FilmOfFinish);
    }
}
