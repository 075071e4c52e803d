using Engine.Content;
using Engine.Scenes;
using Korvath;

namespace Benchmarks.Lives;

/// <summary>What the game has for a player, and what of it came to this one. The game itself is asked what there is, so whatever joins it is looked for.</summary>
internal sealed class Encounters
{
    private const string Window = "window";
    private const string Offer = "offer";
    private const string Lesson = "lesson";
    private const string QuestionMark = "question mark";
    private const string Film = "film";
    private const string Task = "task";
    private const string Cup = "cup";
    private const string Gift = "gift of the machine";
    private const string DailyPrize = "prize of a level of the day";
    private const string PassPrize = "prize of the pass";

    /// <summary>With a little luck a player wins each third contest, so by then he should have the cups for as many wins.</summary>
    private const int ContestsForWin = 3;

    /// <summary>In the names of most windows that show one.</summary>
    private const string Offers = "Offer";

    private readonly HashSet<(string Kind, string Name)> _met = [];

    private static PlayerLocalDataController Store => PlayerLocalDataController.Instance;

    private static BattlePassSave Pass => PlayerDataManager.Data.BattlePass;

    private static DailyMissionManager? Daily => DailyMissionManager.Instance;

    private static IReadOnlyList<AbstractTutorial> Lessons => TutorialManager.Instance.OrNone()?.Tutorials ?? [];

    private static IEnumerable<LocationDataContainer> WonLevels => LocationManager.Instance!.locationGroupList.SelectMany(static group => group.locationsList).Where(static level => level.serialNumber > 0 && level.IsLevelPassed(level));

    /// <summary>Once a frame.</summary>
    public void Watch()
    {
        foreach (var window in AbstractDialog.all)
            Meet(Window, window.Name);
        foreach (var offer in AbstractOffer.all)
            if (offer.IsOfferActive())
                Meet(Offer, offer.GetType().Name);
        foreach (var lesson in Lessons)
            if (lesson.isActiveNow)
                Meet(Lesson, lesson.GetType().Name);
        foreach (var mark in AbstractTutorialZone.all)
            if (mark.IsFxVisible)
                Meet(QuestionMark, mark.GetType().Name);
        if (CinematicCutscenePlayer.Instance is { IsPlaying: true } player)
            Meet(Film, player.GetComponentBelow<CinematicCutscene>()!.Name);
        if (TaskDisplayManager.Instance is { } tasks)
            foreach (var row in tasks.viewDonor)
                if (row.currentItem is { } task)
                    Meet(Task, task.data.name);
        if (Store.LuckyWheelLastWinningDataName.Value is { Length: > 0 } gift)
            Meet(Gift, $"{Resources.Asset<RewardItemAsset>(gift)!.type}");
        foreach (var prize in Daily.OrNone()?.prizes ?? [])
            Meet(DailyPrize, $"{prize.type}");
    }

    /// <summary>What he could have met so far, at the end of his life. What is marked as spare nobody should.</summary>
    /// <param name="ask">Opens what opens only for who asks.</param>
    public List<Feature> SumUp(Action ask)
    {
        var summaries = new CodeSummaries();
        var offers = AbstractOffer.all.ToLookup(static offer => offer.GetPriority() >= 0); // the others wait for a purchase, a season, or somebody who is stuck
        List<Feature> features =
        [
            .. Find(Offer, offers[true].Select(static offer => offer.GetType().Name)),
            .. Find(Lesson, Lessons.Where(lesson => !IsSpare(lesson)).Select(static lesson => lesson.GetType().Name)),
            .. Find(QuestionMark, AbstractTutorialZone.all.Select(static mark => mark.GetType().Name)),
            .. Find(Film, CinematicCutscenePlayer.Instance!.cutsceneItemsList.SelectMany(static occasion => occasion.cutsceneList.Where(film => IsDue(occasion.type, film.cutsceneId))).Select(static film => Path.GetFileName(film.film.Path)!)),
            .. Find(Task, TaskDisplayManager.Instance!.tasksListData.tasks.Where(IsDue).Select(static task => task.name)),
            .. RoguelikeManager.RoguelikeMissionData.cups!.allCups.Where(IsDue).Select(static cup => new Feature(Cup, cup.name, cup.IsUnlock || cup.IsTempCollected)),
            .. Find(Gift, Resources.Asset<LuckyWheelData>("LuckyWheel")!.poolsManager.SelectMany(static stretch => stretch.pool.GetItems(withTickets: true)).Select(static gift => $"{gift.type}")),
            .. Find(DailyPrize, Daily!.dailyMissionsList.GetAllRewards().Select(static prize => $"{prize.type}")),
            .. BattlePassManager.Instance!.config.items.FindAll(static level => level.level <= Pass.Level && level.premium.HasPreview)
                .Select(static level => new Feature(PassPrize, level.name, Pass.IsPremiumRewardClaimed(level.level))),
        ];
        var windows = SampleWindow.Names.Where(name => !IsSpare(Resources.Prefab(name)!.GetComponent<AbstractDialog>()!)).Select(static name => Path.GetFileName(name))
            .ExceptBy(AbstractOffer.all.Select(static offer => $"{offer.GetOfferId().Replace(Offers, "")}Window"), static name => name.Replace(Offers, "")).ToList();
        ask();
        return [.. Find(Window, windows), .. features];

        bool IsSpare(object thing) => summaries.Of(thing.GetType()).StartsWith("Spare:", StringComparison.Ordinal);
    }

    /// <summary>Levels name theirs, and he has to come so far.</summary>
    private static bool IsDue(CinematicCutsceneType occasion, int film) => occasion switch
    {
        CinematicCutsceneType.LocationIntro => WonLevels.Any(level => level.introCutsceneIdList.Exists(item => item.cutsceneId == film)),
        CinematicCutsceneType.LocationOutro => WonLevels.Any(level => level.outroCutsceneIdList.Exists(item => item.cutsceneId == film)),
        CinematicCutsceneType.BaseOutro => WonLevels.Any(static level => LocationManager.GetLocationGroupType(level) == LocationGroupType.TimeShifting),
        CinematicCutsceneType.CarBuildFinished => CarBuildManager.Instance!.IsBuildFinished(),
        CinematicCutsceneType.CannonBuildFinished => CannonBuildManager.Instance!.IsBuildFinished(),
        _ => true,
    };

    private static bool IsDue(TaskDisplayItemData task) =>
        TaskDisplayManager.IsTaskActual(task) && (!task.IsLevelTask || LocationManager.Instance!.GetLocationContainer(LocationGroupType.Classic, task.levelSerialNumber)!.IsLevelOpened());

    private static bool IsDue(AbstractCup cup) => Math.Max(1, cup.Value * ContestsForWin) <= (cup is RaceEasyCup or RaceHardCup ? Store.RaceGameNumber : Store.TournamentGameNumber).Value;

    private IEnumerable<Feature> Find(string kind, IEnumerable<string> names) => names.Distinct().Select(name => new Feature(kind, name, _met.Contains((kind, name))));

    private void Meet(string kind, string name) => _met.Add((kind, name));

    internal sealed record Feature(string Kind, string Name, bool IsMet);
}
