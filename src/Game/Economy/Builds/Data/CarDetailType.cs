namespace Korvath;

/// <summary>The parts of the time machine in the order of building; the numbers are stored.</summary>
public enum CarDetailType
{
    Body = 0,
    Wheels = 1,
    Engine = 2,
    Battery = 3,
    Clock = 4,
    SteeringWheel = 5,
    Wires = 6,
    Doors = 7,
    NuclearReactor = 8,
    Glass = 9,
    Computer = 10,
    Seats = 11,
    Diffusers = 12,
    CoolingSystem = 13,
    TimeCore = 14,
    Plutonium = 15,
}
