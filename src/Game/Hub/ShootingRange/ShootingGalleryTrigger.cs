using Engine.Physics;

namespace Korvath;

/// <summary>The player's place at the shooting range. Whoever leaves it ends his practice.</summary>
public class ShootingGalleryTrigger : AbstractZoneTrigger
{
    /// <summary>Metres by which he may step out of his place while he practises, to see more of the lane.</summary>
    private const float Leeway = 2.5f;
    private const float HeightOfTargets = 1.2f;

    private bool _isWide;

    public static ShootingGalleryTrigger? Instance => SceneInstance<ShootingGalleryTrigger>.Get();

    /// <summary>Its buttons take the place of the shop buttons then.</summary>
    public static bool IsPlayerInside => Instance.OrNone()?.isPlayerInTrigger == true;

    public bool isPlayerInTrigger { get; private set; }

    private static bool IsLessonNow => _tutorialManager?.IsAnyTutorialNow == true;

    public void BeginShootingPractice()
    {
        ShootingGalleryManager.Instance?.BeginPractice();
        ShowOffer(false);
        ShootingGalleryTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    /// <summary>Offers a practice to the player who stands here.</summary>
    public void EnterTriggerAction()
    {
        if (_guiManager is not { } hud)
            return;
        hud.shootingGalleryButton.button.OrNone()?.onClick.RemoveAll();
        hud.shootingGalleryButton.button.OrNone()?.onClick.Add(BeginShootingPractice);
        AbstractDialog.OnWindowsCountChanged.Raise();
        ShowOffer(true);
    }

    public void ExitTrigger()
    {
        if (!isPlayerInTrigger)
            return;
        isPlayerInTrigger = false;
        ShowOffer(false);
        ShootingGalleryManager.Instance?.EndPractice();
        AbstractDialog.OnWindowsCountChanged.Raise();
    }

    protected override void OnStartCustomAction()
    {
        if (_guiManager is { } hud)
            hud.showShootingGalleryButton = false;
        if (PlayerDataManager.Data.Tutorial.ShootingGalleryTutorialCompleted)
            ShootingGalleryTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (ShootingGalleryManager.IsPractising == _isWide || GetComponent<BoxCollider>() is not { } place)
            return;
        _isWide = !_isWide;
        place.Size += new Vector3(2, 0, 2) * (_isWide ? Leeway : -Leeway);
    }

    protected override async void OnTriggerEnterCustomAction()
    {
        isPlayerInTrigger = true;
        var introduction = Introduce(ShootingGalleryTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_SHOOTING_GALLERY);
        if (AbstractCutsceneController.isCutsceneNow)
            FaceTargets();
        await introduction;
        if (inTrigger)
            EnterTriggerAction();
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        ExitTrigger();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (!isPlayerInTrigger)
            return;
        isPlayerInTrigger = false;
        if (_guiManager is not { } hud)
            return;
        hud.showShootingGalleryButton = false;
        hud.SwitchView(hud.shootingGalleryButton.view, false);
        HideTask();
    }

    /// <summary>A lesson has a task of its own on the screen.</summary>
    public override bool CanNotTriggerEnter() => base.CanNotTriggerEnter() || IsLessonNow;

    protected override bool IsShoping() => isPlayerInTrigger;

    protected override string GetTutorialZoneKey() => "ShootingGallery";

    /// <summary>Hidden by the film: who came along the wall would begin with his back to them.</summary>
    private static void FaceTargets()
    {
        if (ShootingGalleryManager.Instance is { targetRails: [var nearest, ..] })
            FP_CameraLook.Instance.OrNone()?.Face(nearest.Transform.Position + Vector3.UnitY * HeightOfTargets);
    }

    private static void ShowOffer(bool show)
    {
        if (_guiManager is not { } hud)
            return;
        hud.showShootingGalleryButton = show;
        hud.ShowGUI();
        if (show)
            HudMessages.ShowTutorialTask("START_SHOOTING_PRACTICE");
        else
            HideTask();
    }

    /// <summary>A lesson that has begun meanwhile has put its own in that place.</summary>
    private static void HideTask()
    {
        if (!IsLessonNow)
            HudMessages.HideTutorialTask();
    }
}
