namespace Korvath;

/// <summary>Whoever shows scripted scenes. While one runs, the player neither walks nor looks, and the controls are away.</summary>
public abstract class AbstractCutsceneController : Component
{
    private static AbstractCutsceneController? _showing;

    [RunTime] public BindableEvent onCutsceneStart = new();
    [RunTime] public BindableEvent onCutsceneEnded = new();

    private bool _needShowControlsInTheEnd;

    /// <summary>A scene runs; it ends with its controller at the latest.</summary>
    public static bool isCutsceneNow => _showing.Exists();

    /// <summary>None while no scene runs.</summary>
    public static string? currentCutsceneTag => _showing.OrNone()?.GetCutsceneTag();

    /// <summary>Shows the scene of something that has a number, such as a part of the car.</summary>
    public abstract void ShowCutscene(int itemId);

    protected virtual string? GetCutsceneTag() => null;

    /// <summary>Marks it as running before its first moment, since it may be over at once.</summary>
    protected void Begin(AbstractCutscene cutscene)
    {
        HideControls();
        onCutsceneStart.Raise();
        cutscene.onCutsceneEnded.Add(OnCutsceneEnded);
        _showing = this;
        FP_Controller.Instance.OrNone()?.MovementPlayerSwitch(false);
        cutscene.Show();
    }

    protected virtual void OnCutsceneEnded(AbstractCutscene cutscene)
    {
        cutscene.onCutsceneEnded.Remove(OnCutsceneEnded);
        onCutsceneEnded.Raise();
        _showing = null;
        FP_Controller.Instance.OrNone()?.MovementPlayerSwitch(!AbstractDialog.IsAnyHoldingPlayer && !LocationLoadManager.IsLoading); // their end lets him go then
        if (_needShowControlsInTheEnd)
            GameGUIManager.Instance.OrNone()?.ShowControls();
    }

    private void HideControls()
    {
        var hud = GameGUIManager.Instance.OrNone();
        _needShowControlsInTheEnd = hud?.playerControls.OrNone()?.isShowingNow == true;
        if (_needShowControlsInTheEnd)
            hud!.HideControls(false);
    }
}
