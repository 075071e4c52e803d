namespace Korvath;

/// <summary>Waves count six kinds of zombies: three types, each plain or special.</summary>
public readonly record struct UnitCategory(UnitType Type, bool IsSpecial)
{
    /// <summary>In the order in which waves are filled.</summary>
    public static readonly UnitCategory[] All =
    [
        new(UnitType.ZombieSlow, false), new(UnitType.ZombieSlow, true),
        new(UnitType.ZombieFast, false), new(UnitType.ZombieFast, true),
        new(UnitType.ZombieBoss, false), new(UnitType.ZombieBoss, true),
    ];

    public int CountIn(AbstractLocationData.SingleWaveData wave) => (Type, IsSpecial) switch
    {
        (UnitType.ZombieSlow, false) => wave.simpleZombiesCount,
        (UnitType.ZombieSlow, true) => wave.simpleSpecialZombiesCount,
        (UnitType.ZombieFast, false) => wave.fastZombiesCount,
        (UnitType.ZombieFast, true) => wave.fastSpecialZombiesCount,
        (UnitType.ZombieBoss, false) => wave.bossesCount,
        (UnitType.ZombieBoss, true) => wave.bossesSpecialCount,
        _ => 0,
    };

    public bool Holds(Unit unit) => unit.Exists() && unit.unitType == Type && unit.unitData.isSpecial == IsSpecial;

    public override string ToString() => $"{(IsSpecial ? "special" : "plain")} units of {Type}";

    /// <summary>The level's units of this kind; one that is listed twice comes twice as often.</summary>
    public List<AbstractUnitData> In(AbstractLocationData.ScenarioItem scenario)
    {
        var isSpecial = IsSpecial;
        return scenario.GetUnitsData(Type).FindAll(data => data.isSpecial == isSpecial);
    }
}
