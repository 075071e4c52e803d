using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>What became of one visit to a level.</summary>
internal sealed record Visit(bool IsWon, int Waves, float Minutes, float HealthLost, float LongestQuiet, int Money)
{
    private const float MostMinutes = 15;
    private const float Near = 8;

    /// <summary>Plays the level's story until its last wave is won or the pilot dead.</summary>
    public static Visit Play(int level, PilotSkill skill, int seed)
    {
        using var world = new FightWorld(skill, seed);
        world.Enter(level);
        var game = GameplayManager.Instance!;
        var waves = ((StoryModeLocationData)game.mission!.LocationData!).zombieWaves.Count;
        var (health, lost, quiet, longest, frames) = (PlayerDataManager.Data.Health, 0f, 0f, 0f, 0);
        while (!PlayerHealthController.Instance!.isDead && game.levelResultData.battleWavesPassed < waves && frames < MostMinutes * 3600)
        {
            world.Frame();
            frames++;
            lost += Math.Max(0, health - PlayerDataManager.Data.Health);
            health = PlayerDataManager.Data.Health;
            quiet = !game.mission.isWaveActive || world.Pilot.SeesEnemy || IsEnemyNear() ? 0 : quiet + Time.Delta;
            longest = Math.Max(longest, quiet);
        }
        var result = game.levelResultData;
        var money = result.battleMoneyEarned + Math.Min(result.battleMoneyEarned, result.battleMoneyMaxAd);
        return new Visit(result.battleWavesPassed >= waves, result.battleWavesPassed, frames / 3600f, lost, longest, money);
    }

    public static Visit Read(string line)
    {
        var words = line.Split(' ');
        float Number(int index) => float.Parse(words[index], CultureInfo.InvariantCulture);
        return new Visit(words[0] == "won", (int)Number(1), Number(2), Number(3), Number(4), (int)Number(5));
    }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{(IsWon ? "won" : "lost")} {Waves} {Minutes:0.00} {HealthLost:0} {LongestQuiet:0.0} {Money}");

    private static bool IsEnemyNear()
    {
        var place = FP_Controller.Instance!.Transform.Position;
        foreach (var unit in Unit.all)
            if (unit.unitState.active && unit.Alive && Vector3.Distance(unit.Transform.Position, place) < Near)
                return true;
        return false;
    }
}
