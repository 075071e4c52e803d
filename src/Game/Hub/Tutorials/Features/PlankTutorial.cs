namespace Korvath;

/// <summary>Spare: the counter introduces itself by its question mark. A word about the workshop, for games that want it: the manager doesn't list it.</summary>
public class PlankTutorial : FeatureTutorial
{
    protected override string StageEvent => "Tutorial_Workshop";

    protected override void MarkAsCompleted() => Saved.PlankTutorialCompleted = true;

    protected override bool ShowStage()
    {
        if (stage > 1)
            return End();
        Say(TutorialAssistantType.Mechanic, MultiLanguages.PLANK_TUTORIAL_1, SoundKeys.TUTORIAL_OTHER_JINGLE, delay: 1);
        return true;
    }
}
