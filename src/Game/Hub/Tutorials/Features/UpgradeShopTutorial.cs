namespace Korvath;

/// <summary>Spare: the plans introduce themselves by their question mark. The same about the plans of the base. Nobody remembers that it was said.</summary>
public class UpgradeShopTutorial : FeatureTutorial
{
    protected override string StageEvent => "Tutorial_UpgradeShop";

    protected override void MarkAsCompleted() { }

    protected override bool ShowStage()
    {
        if (stage > 1)
            return End();
        Say(TutorialAssistantType.Mechanic, MultiLanguages.UPGRADE_SHOP_TUTORIAL_1, SoundKeys.TUTORIAL_WORKSHOP_JINGLE, delay: 1);
        return true;
    }
}
