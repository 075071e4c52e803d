namespace Korvath;

/// <summary>More armour, in percent.</summary>
public class ArmorMaxIncreaseGroupPumping : AbstractGroupPumping
{
    public override void AddBonus()
    {
        base.AddBonus();
        Update();
    }

    public override void Update() => PlayerHealthController.Instance.OrNone()?.UpdateMaxValues();
}
