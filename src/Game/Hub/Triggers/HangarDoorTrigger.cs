using System.Globalization;

namespace Korvath;

/// <summary>The door of the cannon's hall. It opens to whoever can pay the first part; others are told what they lack, if they walk up to it.</summary>
public class HangarDoorTrigger : AbstractZoneTrigger
{
    private const float Look = 0.1f;

    /// <summary>On the door's leaf; switched off until the door opens.</summary>
    public Animator doorAnimator;

    /// <summary>Tells from afar how many gears open it.</summary>
    [Optional] public WorldText price;

    /// <summary>The notice is open.</summary>
    public static bool isShoping => Instance.OrNone()?.IsTelling == true;

    public static HangarDoorTrigger? Instance => SceneInstance<HangarDoorTrigger>.Get();

    private static bool IsPaid => TutorialManager.isCannonTutorialCompleted
        || CannonBuildManager.Instance.OrNone()?.IsDetailCollected((int)CannonDetailType.Base) == true;

    public override bool BlocksPlayButton => false;

    private static string Price => (CannonBuildManager.Instance.OrNone()?.GetDetail(CannonDetailType.Base)?.data.detailsCount ?? 0).ToString(CultureInfo.InvariantCulture);

    /// <summary>The way to the shooting range leads past it.</summary>
    public override bool CanNotTriggerEnter() => base.CanNotTriggerEnter() || ShootingGalleryManager.IsPractising
        || CannonTutorialZone.Instance.OrNone()?.IsZoneTriggered() != false && FP_Controller.Instance.OrNone()?.IsHeading(-Transform.Forward) == false;

    /// <summary>Tells how many gears the hall costs.</summary>
    public override void OpenWindow()
    {
        base.OpenWindow();
        Tell(TutorialAssistantType.Gunsmith, "FREE_TUTORIAL_HANGAR_INFO", Price, CloseWindow);
    }

    public override void CloseWindow() => EndTelling();

    protected override void OnStartCustomAction()
    {
        price.OrNone()?.Content = Price;
        if (IsPaid)
            doorAnimator.GameObject.SetActive(false);
    }

    protected override async void OnTriggerEnterCustomAction()
    {
        if (_tutorialManager?.IsAnyTutorialNow == true || IsPaid)
            return;
        if (!CannonTutorialZone.IsCannonTutorialReady)
        {
            if (!doorAnimator.Enabled)
                OpenWindow();
            return;
        }
        BeginIntroduction();
        _tutorialManager?.StartTutorial<CannonTutorial>();
        await Wait.RealSeconds(Look);
        await Wait.Until(static () => !TutorialWindow.Instance.Exists());
        if (this.Exists())
            OpenDoor();
        EndIntroduction();
    }

    protected override bool IsShoping() => false;

    protected override string GetTutorialZoneKey() => "";

    private void OpenDoor()
    {
        if (doorAnimator.Enabled || !doorAnimator.GameObject.IsActive)
            return;
        doorAnimator.Enabled = true;
        MainSoundManager.Instance.OrNone()?.PlayUISound(SoundKeys.UPGRADE_SHOP_DOOR);
    }
}
