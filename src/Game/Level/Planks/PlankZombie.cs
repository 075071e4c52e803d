namespace Korvath;

/// <summary>What units strike at when a doorway is boarded up.</summary>
public partial class PlankZombie : Damageable
{
    public PlankPlace plankPlace;

    protected override void OnCreated()
    {
        base.OnCreated();
        Side = UnitSide.Peoples;
    }
}
