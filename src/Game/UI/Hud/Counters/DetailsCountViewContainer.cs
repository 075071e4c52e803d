namespace Korvath;

/// <summary>The gears: those of the base or those of the level.</summary>
public class DetailsCountViewContainer : CanvasGroupView
{
    /// <summary>From here gears fly to a part that is bought.</summary>
    [Optional] public GameObject detailFlowSpawnPoint;

    [Optional] public BaseDetailsCountView baseDetailsCountView;
    [Optional] public BattleDetailsCountView battleDetailsCountView;
}
