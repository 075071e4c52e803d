namespace Korvath;

/// <summary>A kind of plank. It is never used up.</summary>
public class PlankItemData : AbstractItemData
{
    /// <summary>Saves and rewards name the kind by it.</summary>
    public PlankItemType plankID;

    /// <summary>Points of health of one plank.</summary>
    public int plankHP = 100;

    /// <summary>From 1 to 5, as the workshop shows it.</summary>
    public int strength = 1;

    public Plank prefab;

    public override int GetCount() => 1;

    public override void AddCount(int count) { }
}
