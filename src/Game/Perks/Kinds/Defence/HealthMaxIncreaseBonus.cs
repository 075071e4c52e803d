namespace Korvath;

/// <summary>More health, in points.</summary>
public class HealthMaxIncreaseBonus : RunPerk
{
    /// <summary>No further one is offered beyond this sum.</summary>
    public int maxIncrease = 100;

    public override string NameKey => "MAX_HEALTH";

    public override bool Init() => base.Init() && FitsInto<HealthMaxIncreaseBonus>(maxIncrease);

    public override void AddBonus()
    {
        base.AddBonus();
        PlayerHealthController.Instance.OrNone()?.UpdateMaxValues();
    }
}
