using Engine.Content;
using Korvath;
using Piloting;

namespace Benchmarks.Fights;

/// <summary>Somebody's first evening: each level in turn until it is won, with what the one before has left him.</summary>
internal static class Evening
{
    private const int MostAttempts = 8;

    /// <summary>Whoever is past it has learnt what answers which attack.</summary>
    private const int LastLesson = 3;

    /// <summary>Tells of the first attempt at each level that he reaches.</summary>
    public static IEnumerable<Visit> Play(int lastLevel, PilotSkill skill, int seed)
    {
        using var world = new FightWorld(skill, seed, frameRate: FrameRates.Of(seed));
        TakeWhatLessonsDont();
        for (var level = 1; level <= lastLevel; level++)
        {
            world.Pilot.KnowsAnswers = level > LastLesson;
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

    /// <summary>The first attempt at a later level, by somebody whom all levels before it have paid once.</summary>
    public static Visit PlayOnly(int level, PilotSkill skill, int seed)
    {
        using var world = new FightWorld(skill, seed, frameRate: FrameRates.Of(seed));
        TakeWhatLessonsDont();
        for (var won = 1; won < level; won++)
        {
            var data = LocationManager.Instance!.GetLocationContainer(LocationGroupType.Classic, won)!;
            Shopping.Go(world, data.storyModeLocationData!.power);
            PlayerDataManager.Data.Money += 2 * data.battleMoneyMaxAd; // the bonus is half of it
        }
        world.Open(LocationGroupType.Classic, level);
        world.Pilot.KnowsAnswers = level > LastLesson;
        return new Attempt(world, level).Play();
    }

    /// <summary>The first lessons leave him a knife, a pistol, and the change.</summary>
    private static void TakeWhatLessonsDont()
    {
        var save = PlayerDataManager.Data;
        save.Money -= Resources.Asset<WeaponItemData>("Service_Pistol")?.priceItem ?? 0;
        save.Items.SetItemsCount(MedkitItemData.FirstAidKit, 0);
        save.Portals = 0;
    }
}
