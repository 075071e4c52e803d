namespace Korvath;

/// <summary>Two weapons side by side, and by what one tells them apart. The game stands still meanwhile.</summary>
public class RoguelikeTutorial_Weapon : FeatureTutorial
{
    protected override string StageEvent => "Tutorial_Roguelike_Weapons";

    public override string GetStageEventName() => "Weapon";

    protected override void MarkAsCompleted() => Saved.RoguelikeWeaponTutorialCompleted = true;

    protected override bool ShowStage() => stage switch
    {
        1 => Explain(ElementIds.LevelSub, MultiLanguages.ROGUELIKE_TUTORIAL_WEAPON_1, SoundKeys.TUTORIAL_OTHER_JINGLE, pause: false) && ReportInRun(1) && ReportInRun(2),
        2 => Explain(ElementIds.Bonuses, MultiLanguages.ROGUELIKE_TUTORIAL_WEAPON_2, SoundKeys.TUTORIAL_AREA_SELECT, pause: false) && ReportInRun(3),
        _ => Sound(SoundKeys.TUTORIAL_AREA_DESELECT) && End(),
    };
}
