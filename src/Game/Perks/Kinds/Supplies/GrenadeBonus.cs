namespace Korvath;

/// <summary>So many grenades, the better the later in a run.</summary>
public class GrenadeBonus : RunPerk
{
    /// <summary>By rising location; the last row that the run has reached counts.</summary>
    public List<GrenadeSetting> settings = [];

    public override bool HasSprite => false;
    public override bool ShowDescription => false;

    public override bool Init() => true;

    public class GrenadeSetting
    {
        public int wave;
        public WeaponItemType type;
    }
}
