namespace Korvath;

/// <summary>When something may open by itself: the player is at home with nothing to look at and nowhere to go.
/// Beside the HUD it notices when he was last told something, and when he last moved.</summary>
public class FreeMoment : Component
{
    /// <summary>Seconds between two things that come by themselves.</summary>
    private const float Breath = 60;

    /// <summary>Seconds without a step or a look around after which the player isn't on his way any more.</summary>
    private const float Rest = 2;

    private const float Step = 0.1f;

    /// <summary>Metres a second and degrees up to which a hand only trembles.</summary>
    private const float Creep = 0.5f;
    private const float Glance = 1;

    private double _lastWord = -Breath;
    private double _lastStep = -Rest;
    private Quaternion _lastLook;
    private Pace _glances;

    /// <summary>No window, film or load is there, and he doesn't lie on the ground. Nothing ever opens by itself over that.</summary>
    public static bool IsScreenEmpty =>
        AbstractDialog.all.Count == 0 && !CheatHUDWindow.IsActive && PlayerHealthController.Instance.OrNone() is not { isDead: true }
        && !LocationLoadManager.IsLoading && !AbstractCutsceneController.isCutsceneNow && LoadingBarView.Instance.OrNone()?.IsCovering != true;

    /// <summary>Nobody is about to speak either, and he isn't on his way.</summary>
    public static bool IsScreenFree =>
        IsScreenEmpty && GameplayManager.IsPlayerOnBase() && !IsPlayerOnHisWay && GameGUIManager.Instance.OrNone() is not { IsWordDue: true };

    /// <summary>Nobody teaches him anything either.</summary>
    public static bool IsPlayerFree => IsScreenFree && !IsTutorialNow;

    /// <summary>For a while nobody has explained anything to the player, and nothing has opened by itself.</summary>
    public static bool IsCalm => Instance is not { } moment || Time.Now - moment._lastWord >= Breath;

    private static FreeMoment? Instance => SceneInstance<FreeMoment>.Get();

    /// <summary>He walks, looks around or practises at the range. A window would come between.</summary>
    private static bool IsPlayerOnHisWay => Instance is { } moment && Time.RealNow - moment._lastStep < Rest;

    private static bool IsTutorialNow => TutorialManager.Instance.OrNone()?.IsAnyTutorialNow == true;

    /// <summary>The player is being told something.</summary>
    public static void NoteWord()
    {
        if (Instance is { } moment)
            moment._lastWord = Time.Now;
    }

    protected override void OnUpdate()
    {
        if (!_glances.IsDue(Step))
            return;
        if (IsTutorialNow || ShootingGalleryTrigger.IsPlayerInside) // whoever shoots there isn't to be disturbed either
            _lastWord = Time.Now;
        ListenToSteps();
    }

    private void ListenToSteps()
    {
        if (FP_Controller.Instance.OrNone() is not { canControl: true } player || FP_CameraLook.Instance.OrNone()?.PlayerHead is not { } head)
            return;
        if (ShootingGalleryManager.IsPractising // he aims, or waits for the first target
            || (player.WantedVelocity with { Y = 0 }).Length() > Creep || Turn.Between(head.Rotation, _lastLook) > Glance)
            (_lastStep, _lastLook) = (Time.RealNow, head.Rotation);
    }
}
