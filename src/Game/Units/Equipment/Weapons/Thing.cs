namespace UniUnit;

/// <summary>A pipe, a sign, anything swung.</summary>
public class Thing : ContactWeapon
{
    public override void Use()
    {
        base.Use();
        onUse.Raise();
    }

    protected override void Strike()
    {
        if (StrikeAround())
            onHit.Raise();
        EndBlow();
    }
}
