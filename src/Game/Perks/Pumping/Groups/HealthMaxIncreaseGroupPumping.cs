namespace Korvath;

/// <summary>More health, in percent.</summary>
public class HealthMaxIncreaseGroupPumping : AbstractGroupPumping
{
    public override void AddBonus()
    {
        base.AddBonus();
        Update();
    }

    public override void Update() => PlayerHealthController.Instance.OrNone()?.UpdateMaxValues();
}
