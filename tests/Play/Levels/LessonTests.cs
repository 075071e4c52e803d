using Korvath;
using Piloting;

namespace Tests.Levels;

/// <summary>Everything introduces itself to somebody who only reads the screen.</summary>
public sealed class LessonTests : IDisposable
{
    private const float LongestStep = 40;

    private readonly GameWorld _world = new();

    public static TheoryData<Lesson> Lessons => [.. Lesson.All];

    private static TutorialSave Done => PlayerDataManager.Data.Tutorial;

    public void Dispose() => _world.Dispose();

    [Theory, MemberData(nameof(Lessons))]
    public void Each_thing_introduces_itself_step_by_step_and_leaves_the_player_free(Lesson lesson)
    {
        _world.RunUntil(static () => CharacterKeys.AreHeard, atMost: 6);
        _world.Game.StartRoutine(lesson.Begin());
        var player = new Newcomer(_world.Device, PilotSkill.Fair) { SkipsFilms = true };
        foreach (var step in lesson.Seen.Split(' '))
            Play(player, () => Lesson.IsShown(step));
        Play(player, () => lesson.IsDone(Done) && TutorialManager.Instance!.IsAnyTutorialNow == false);
    }

    private void Play(Newcomer player, Func<bool> test) => _world.RunUntil(() =>
    {
        player.Act();
        return test();
    }, LongestStep);
}
