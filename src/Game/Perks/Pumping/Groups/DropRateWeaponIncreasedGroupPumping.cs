namespace Korvath;

/// <summary>Weapons of a run have more perks. Each step is for one number of perks.</summary>
public class DropRateWeaponIncreasedGroupPumping : AbstractGroupPumping
{
    public override int GetValue() => 0;

    /// <summary>The added weight of so many perks.</summary>
    public override int GetValue(int parameter) => parameter >= 1 && parameter <= pumpings.Count ? pumpings[parameter - 1].GetValue() : 0;
}
