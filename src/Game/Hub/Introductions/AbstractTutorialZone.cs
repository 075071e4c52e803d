namespace Korvath;

/// <summary>A question mark over a place of the hub, and the film that tells what one does there. The trigger of the place shows it once.</summary>
public abstract class AbstractTutorialZone : Component
{
    private const float ShortPause = 0.1f;

    /// <summary>Every zone that exists, the oldest first.</summary>
    public static readonly List<AbstractTutorialZone> all = [];

    [Optional, OnSameElement] public CinematicCutscenePoint cutscenePoint;

    /// <summary>The question mark.</summary>
    [Optional] public GameObject zoneFxObject;

    /// <summary>The lowest show first.</summary>
    public int showPriority;

    /// <summary>It is this zone's turn to call the player.</summary>
    [RunTime] public bool canShowFX;

    /// <summary>The question mark calls the player, and who comes now sees the film.</summary>
    public bool IsFxVisible => canShowFX && !IsZoneTriggered();

    /// <summary>The player was told of it, and it lies where he doesn't see it: he is led there.</summary>
    public virtual bool IsAnnounced => false;

    protected static TutorialSave Saved => PlayerDataManager.Data.Tutorial;
    protected static PlayerLocalDataController _playerData => PlayerLocalDataController.Instance;

    protected bool _triggered
    {
        get => GetSaveValue();
        set
        {
            if (value == GetSaveValue())
                return;
            SetSaveValue(value);
            PlayerDataManager.Save();
        }
    }

    /// <summary>There is nothing to introduce: the player has seen it, or the place isn't ready yet.</summary>
    public virtual bool IsZoneTriggered() => GetSaveValue();

    public virtual void SetZoneTriggered() => _triggered = true;

    /// <summary>Ends with the film.</summary>
    public async Task ShowCutscene()
    {
        var length = 0f;
        if (cutscenePoint.Exists())
            CinematicCutscenePlayer.Instance.OrNone()?.ShowCutsceneWithTime(cutscenePoint.cutsceneType, out length);
        GameGUIManager.Instance.OrNone()?.HideGUI(false);
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.FREE_TUTORIAL_QUESTION_TRIGGER_ENTER);
        if (length > 0)
            await Wait.Until(static () => !AbstractCutsceneController.isCutsceneNow);
        else
            await Wait.RealSeconds(ShortPause);
        FreeMoment.NoteWord();
    }

    protected abstract bool GetSaveValue();

    protected abstract void SetSaveValue(bool val);

    protected override void OnCreated() => all.Add(this);

    protected override void OnUpdate()
    {
        if (zoneFxObject.Exists() && zoneFxObject.ActiveSelf != IsFxVisible)
            zoneFxObject.SetActive(!zoneFxObject.ActiveSelf);
    }

    protected override void OnDestroyed() => all.Remove(this);
}
