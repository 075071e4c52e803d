namespace Korvath;

/// <summary>Takes its group out of the picture while a scripted scene runs.</summary>
public class SceneCurtain : HudCurtain
{
    protected override bool IsCovered => AbstractCutsceneController.isCutsceneNow;
}
