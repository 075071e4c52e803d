namespace Korvath;

/// <summary>The place before the gift machine. Inside it the HUD has a button for it.</summary>
public class LuckyWheelTrigger : AbstractZoneTrigger
{
    private static bool _isShoping;

    public static LuckyWheelTrigger? Instance => SceneInstance<LuckyWheelTrigger>.Get();

    public override bool CanNotTriggerEnter() => _tutorialManager is { IsAnyTutorialNow: true } tutorials && !tutorials.IsActiveNow<MainTutorialPart2>();

    public override void OpenWindow()
    {
        base.OpenWindow();
        _isShoping = true;
        _playerData.IsLuckyWheelOpened.Value = true;
        if (!UIManager.LuckyWheelWindow().Exists())
            CloseWindow();
        LuckyWheelTutorialZone.Instance.OrNone()?.SetZoneTriggered();
        ReportUse();
    }

    public override void CloseWindow()
    {
        UIManager.CloseWindow("LuckyWheelWindow");
        base.CloseWindow();
        _isShoping = false;
    }

    protected override void OnStartCustomAction()
    {
        Offer(false);
        if (_playerData.IsLuckyWheelOpened.Value)
            LuckyWheelTutorialZone.Instance.OrNone()?.SetZoneTriggered();
    }

    protected override async void OnTriggerEnterCustomAction()
    {
        await Introduce(LuckyWheelTutorialZone.Instance, MultiLanguages.FREE_TUTORIAL_LUCKY_WHEEL);
        if (!inTrigger || _guiManager is not { } hud)
            return;
        Offer(true);
        hud.giftButton.button.OrNone()?.onClick.RemoveAll();
        hud.giftButton.button.OrNone()?.onClick.Add(OpenWindow);
        if (!IsShoping())
            hud.ShowGUI();
    }

    protected override void OnTriggerExitCustomAction()
    {
        base.OnTriggerExitCustomAction();
        Offer(false);
    }

    protected override bool IsShoping() => _isShoping;

    protected override void ShopDestroyAction() => _isShoping = false;

    protected override string GetTutorialZoneKey() => "LuckyWheel";

    private static void Offer(bool isOffered)
    {
        if (_guiManager is { } hud)
            hud.showGiftButton = isOffered;
    }
}
