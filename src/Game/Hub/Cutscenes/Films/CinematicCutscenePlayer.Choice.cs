namespace Korvath;

/// <summary>Which film is shown on an occasion, and where.</summary>
public partial class CinematicCutscenePlayer
{
    private static LocationManager? Levels => LocationManager.Instance.OrNone();

    /// <summary>Films that differ from level to level.</summary>
    private static bool IsOfLevel(CinematicCutsceneType type) =>
        type is CinematicCutsceneType.BaseIntro or CinematicCutsceneType.BaseOutro or CinematicCutsceneType.LocationIntro or CinematicCutsceneType.LocationOutro;

    /// <summary>Of two ways out the nearer one. The ending of a won level has a place of its own.</summary>
    private static CinematicCutscenePoint? FindPoint(CinematicCutsceneType type)
    {
        if (!IsOfLevel(type))
            return CinematicCutscenePoint.all.Find(point => point.cutsceneType == type);
        if (Levels is not { } levels || levels.GetCurrentLocationContainer() is not { } level)
            return null;
        var places = CinematicCutscenePoint.all.FindAll(point => point.cutsceneType == type
            && point.locationGroupType == levels.currentLocationGroupType && point.locationIndex == level.spawnPointId);
        if (GameplayManager.Instance.OrNone()?.mission is StoryMission { HasWonLevel: true } && places.Find(static point => point.ownCutsceneId > 0) is { } end)
            return end;
        var player = FP_Controller.Instance.OrNone()?.Transform.Position ?? default;
        return places.MinBy(point => Vector3.Distance(point.Transform.Position, player));
    }

    private CinematicCutsceneItem.Film? Draw(CinematicCutsceneType type, CinematicCutscenePoint place)
    {
        var films = FilmsFor(type).FindAll(film => place.Takes(film.cutsceneId));
        if (debugMode)
            return films.Find(film => film.cutsceneId == DebugIdFor(type));
        return films.Count > 0 ? films[Chance.Range(0, films.Count)] : null;
    }

    private int DebugIdFor(CinematicCutsceneType type) => type switch
    {
        CinematicCutsceneType.BaseOutro => debugBaseOutroCutsceneId,
        CinematicCutsceneType.LocationIntro => debugIntroCutsceneId,
        CinematicCutsceneType.LocationOutro => debugOutroCutsceneId,
        _ => 0,
    };

    private List<CinematicCutsceneItem.Film> FilmsFor(CinematicCutsceneType type) =>
        type is CinematicCutsceneType.LocationIntro or CinematicCutsceneType.LocationOutro
            ? FilmsOf(Levels?.GetCurrentLocationContainer(), type)
            : Films(type);

    /// <summary>Levels name the films with which they begin and end.</summary>
    private List<CinematicCutsceneItem.Film> FilmsOf(LocationDataContainer? level, CinematicCutsceneType type)
    {
        var wanted = type == CinematicCutsceneType.LocationIntro ? level?.introCutsceneIdList : level?.outroCutsceneIdList;
        return Films(type).FindAll(film => wanted?.Exists(item => item.cutsceneId == film.cutsceneId) == true);
    }

    private List<CinematicCutsceneItem.Film> Films(CinematicCutsceneType type) => cutsceneItemsList.Find(item => item.type == type)?.cutsceneList ?? [];
}

/// <summary>The films for one occasion, of which chance takes one.</summary>
public class CinematicCutsceneItem
{
    public CinematicCutsceneType type;
    public List<Film> cutsceneList = [];

    /// <summary>A film that is read when it is due.</summary>
    public class Film
    {
        /// <summary>By which levels name it.</summary>
        public int cutsceneId;
        public PrefabReference film;
    }
}
