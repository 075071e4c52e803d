namespace Korvath;

/// <summary>The parts of the cannon in the order of building; the numbers are stored.</summary>
public enum CannonDetailType
{
    Base = 0,
    BedPlate = 1,
    Body = 2,
    Frame = 3,
    Rail = 4,
    PowerSupply = 5,
    Hydraulics = 6,
    EnergyCells = 7,
    Barrel = 8,
    Cover = 9,
    Balancer = 10,
    Aim = 11,
    OperatorConsole = 12,
}
