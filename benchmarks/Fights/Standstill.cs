using System.Globalization;
using Engine.Platform;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Fights;

/// <summary>What one has to know about a pilot who gets no further.</summary>
internal static class Standstill
{
    private const int MostUnits = 5;

    private static GameplayManager Game => GameplayManager.Instance!;

    public static string Describe()
    {
        var place = FP_Controller.Instance!.Transform.Position;
        var units = Unit.all.FindAll(static unit => unit.unitState.active && unit.Alive).Take(MostUnits).Select(static unit => $"{unit.unitData.name} {Write(unit.Transform.Position)}");
        return $"{Game.mission?.GetType().Name} of level {Game.currentLevelSerialNumber} ({LocationManager.Instance!.currentLocationGroupType}) at {Write(place)}, "
            + $"wave {(Game.mission?.isWaveActive == true ? "runs" : "waits")}, {Game.GetZombieCount()} left: {string.Join(", ", units)}; "
            + $"{(LocationLoadManager.Instance!.IsBusy ? "on his way" : "there")}, {(CharacterKeys.AreHeard ? "free" : "held")}, time × {Time.Scale.ToString(CultureInfo.InvariantCulture)}, {Host.Current.FrameRate} frames a second, "
            + $"windows: {string.Join(' ', AbstractDialog.all.Select(static window => window.windowTag))}";
    }

    private static string Write(System.Numerics.Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"({place.X:0.0} {place.Y:0.0} {place.Z:0.0})");
}
