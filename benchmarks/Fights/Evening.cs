using Piloting;

namespace Benchmarks.Fights;

/// <summary>Somebody's first evening: each level in turn until it is won, with what the one before has left him.</summary>
internal static class Evening
{
    private const int MostAttempts = 8;

    /// <summary>Tells of the first attempt at each level that he reaches.</summary>
    public static IEnumerable<Visit> Play(int lastLevel, PilotSkill skill, int seed)
    {
        using var world = new FightWorld(skill, seed);
        for (var level = 1; level <= lastLevel; level++)
        {
            var visit = new Attempt(world, level).Play();
            yield return visit;
            for (var tries = 1; !visit.IsWon; tries++)
            {
                if (tries == MostAttempts || level == lastLevel)
                    yield break;
                visit = new Attempt(world, level).Play();
            }
        }
    }
}
