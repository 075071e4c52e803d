namespace Korvath;

/// <summary>Spare: its button explains itself, so nothing begins it. Ammunition and medkits without a way to the shops.</summary>
public class FastShopTutorial : FeatureTutorial
{
    /// <summary>Its stages in their order. Code and content name them; records hold the numbers.</summary>
    public static class Stage
    {
        public const int Button = 1;
    }

    protected override string StageEvent => "Tutorial_FastBuy";

    public override string GetStageEventName() => "FastBuy";

    protected override void MarkAsCompleted() => Saved.FastShopTutorialCompleted = true;

    protected override bool ShowStage()
    {
        if (stage > Stage.Button)
            return Report(2) && End();
        if (CanvasObject.GetRectTransform(ElementIds.FastShopButton) is not { } button)
            return false;
        Show(new TutorialWindow.TutorialWindowParams
        {
            assistantType = TutorialAssistantType.Gunsmith,
            message = MultiLanguages.FAST_SHOP_TUTORIAL_1,
            targetElement = button,
            shade = true,
            useBubbleWindow = true,
            useArrow = true,
            screenTouchArea = ScreenTouchArea.TargetObject,
            soundKey = SoundKeys.TUTORIAL_OTHER_JINGLE,
        }, hideGUI: false, delay: 0);
        return Hold() && Report(1);
    }
}
