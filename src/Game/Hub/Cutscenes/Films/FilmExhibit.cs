using Engine.Platform.Launch;
using Engine.Rendering;

namespace Korvath;

/// <summary>A film in the scene and at the point where the game shows it, again and again. A picture has eight moments of it.</summary>
public sealed class FilmExhibit() : Exhibit(new Option<string>("--film", "NAME", "plays a film of content/prefabs/films where it belongs; a picture has eight moments", OptionValue.Text))
{
    private const string Hub = "Hub";
    private const string FirstPlaceOfRuns = "Level_201_Quarry";
    private const string CampOfRuns = "Level_212_Rest";
    private const int Moments = 8;
    private const float Pause = 1;

    private GameObject _film = null!;
    private CinematicCutscenePoint _point = null!;

    public override async Task<bool> Open(string name)
    {
        var content = Host.Current.Content;
        var path = $"films/{name}";
        var items = content.Prefab("managers/Films")?.GetComponent<CinematicCutscenePlayer>()?.cutsceneItemsList ?? [];
        if (content.Prefab(path) is not { } film || items.Find(item => item.cutsceneList.Exists(IsMeant)) is not { } occasion)
        {
            Log.Error($"There is no film '{name}' in the list of the film player.");
            return false;
        }
        var id = occasion.cutsceneList.Find(IsMeant)!.cutsceneId;
        var isOfPrologue = occasion.type is >= CinematicCutsceneType.Tutorial_Prologue_Intro and < CinematicCutsceneType.Tutorial_Prologue_PlayerReturnToBase;
        var place = occasion.type switch
        {
            CinematicCutsceneType.Tutorial_Roguelike_MinibaseIntro => CampOfRuns,
            >= CinematicCutsceneType.Tutorial_Roguelike_Portal_Next and <= CinematicCutsceneType.Tutorial_Roguelike_LocationIntro => FirstPlaceOfRuns,
            _ => null,
        };
        var level = content.AllAssets<LocationDataContainer>().FirstOrDefault(level =>
            place is not null ? level.sceneName == place : isOfPrologue ? level.serialNumber == PrologueMission.SerialNumber : FilmCheck.FilmsOf(level, occasion.type).Contains(id));
        await Wait.For(Host.Current.Scenes.Load(level?.sceneName ?? Hub));
        if (CinematicCutscenePoint.all.Find(point => point.cutsceneType == occasion.type && point.Takes(id)) is not { } point)
        {
            Log.Error($"The scene has no point for {occasion.type}.");
            return false;
        }
        (_film, _point) = (film, point);
        Play().onCutsceneEnded.Add(Repeat);
        return true;

        bool IsMeant(CinematicCutsceneItem.Film one) => one.film.Path == path;
    }

    public override async Task Save(string file, CommandLine line)
    {
        foreach (var running in GameObject.FindAll<CinematicCutscene>().ToArray())
            running.GameObject.SetActive(false);
        var film = Play();
        var start = Time.Now;
        var views = new List<Picture>();
        for (var i = 0; i < Moments; i++)
        {
            // The very last moment already belongs to the game again.
            var moment = start + film.Length * 0.99f * i / (Moments - 1);
            await Wait.Until(() => Time.Now >= moment - 1e-4);
            views.Add(await Take());
        }
        using var sheet = Picture.Sheet(views, columns: 2);
        Write(sheet, file);
        views.ForEach(static view => view.Dispose());
    }

    private CinematicCutscene Play()
    {
        if (GameObject.FindFirst<FilmStage>() is not { } stage)
            stage = new GameObject("stage").Copy().AddComponent<FilmStage>();
        var film = _film.Copy(_point.Transform.Position, _point.Transform.Rotation).GetComponent<CinematicCutscene>()!;
        if (GameObject.FindFirst<EnviFXLocation>() is { enviFXData: { } look } place)
            place.SetPostProcessing(look);
        stage.Play(film);
        return film;
    }

    private async void Repeat(AbstractCutscene over)
    {
        await Wait.Seconds(Pause);
        Component.Destroy(over.GameObject);
        Play().onCutsceneEnded.Add(Repeat);
    }

    /// <summary>Lets the scene know that a film runs, as the game does.</summary>
    private sealed class FilmStage : AbstractCutsceneController
    {
        private CinematicCutscene? _film;

        public override void ShowCutscene(int itemId) { }

        public void Play(CinematicCutscene film)
        {
            _film = film;
            Begin(film);
        }

        protected override string? GetCutsceneTag() => _film.OrNone()?.cutsceneTag;
    }
}
