namespace Korvath;

/// <summary>A board on which a lamp lights for each upgrade step that is full.</summary>
public class PumpingBoard : Component
{
    /// <summary>One for each step, in the catalogue's order.</summary>
    public List<GameObject> lamps = [];

    private Pace _updates;

    protected override void OnUpdate()
    {
        if (!_updates.IsDue(1))
            return;
        var place = 0;
        foreach (var group in RoguelikeManager.BonusData.pumping)
            foreach (var step in group.pumpings)
                if (place < lamps.Count)
                    lamps[place++].SetActive(step.IsMaxUpgrade);
    }
}
