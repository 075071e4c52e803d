using Korvath;
using Piloting;

namespace Tests.Levels;

/// <summary>Everything introduces itself to somebody who only reads the screen.</summary>
public sealed class LessonTests : IDisposable
{
    private const int LongestStep = 40 * 60;

    private readonly GameWorld _world = new();

    public static TheoryData<Lesson> Lessons => [.. Lesson.All];

    private static TutorialSave Done => PlayerDataManager.Data.Tutorial;

    public void Dispose() => _world.Dispose();

    [Theory, MemberData(nameof(Lessons))]
    public void Each_thing_introduces_itself_step_by_step_and_leaves_the_player_free(Lesson lesson)
    {
        _world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 6);
        _world.Game.StartRoutine(lesson.Begin());
        var player = new Newcomer(_world.Device, PilotSkill.Fair) { SkipsFilms = true, IsCurious = true, Surprise = 5 };
        foreach (var step in lesson.Seen.Split(' '))
            Play(player, () => Lesson.IsShown(step), step);
        Play(player, () => lesson.IsDone(Done) && TutorialManager.Instance!.IsAnyTutorialNow == false, "the end");
    }

    private void Play(Newcomer player, Func<bool> test, string awaited)
    {
        for (var frame = 0; !test(); frame++)
        {
            Assert.True(frame < LongestStep, $"He never sees {awaited}. Open: {string.Join(", ", AbstractDialog.all.Select(static window => window.windowTag))}");
            player.Act();
            _world.Host.Frame();
        }
    }
}
