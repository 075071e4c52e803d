namespace Korvath;

/// <summary>Names films that the game would look for in vain: without camera or clip, unknown to their level, or without a place in its scene.</summary>
internal sealed class FilmCheck : IContentCheck
{
    private const string HubScene = "GameScene";

    /// <summary>The ids of the films with which a level begins or ends.</summary>
    public static IEnumerable<int> FilmsOf(LocationDataContainer level, CinematicCutsceneType type) => type switch
    {
        CinematicCutsceneType.LocationIntro => level.introCutsceneIdList.Select(static item => item.cutsceneId),
        CinematicCutsceneType.LocationOutro => level.outroCutsceneIdList.Select(static item => item.cutsceneId),
        _ => [],
    };

    public void Check(ContentStore content)
    {
        if (content.Find("prefabs/managers/Films.xml") is not { } file || content.Prefab("managers/Films")?.GetComponent<CinematicCutscenePlayer>() is not { } player)
            return;
        foreach (var film in player.cutsceneItemsList.SelectMany(static item => item.cutsceneList))
            if (film.film.Find(content)?.GetComponent<CinematicCutscene>() is not { Length: > 0, cutsceneCamera: not null })
                content.Report(new ContentFault(file, 1, $"'{film.film}' is no film: it needs a CinematicCutscene with a clip and a camera"));
        var inHub = PointsIn(HubScene, content);
        foreach (var item in player.cutsceneItemsList)
            if (item.type is >= CinematicCutsceneType.CannonBuildFinished and <= CinematicCutsceneType.Tutorial_SecretLoot && !inHub.Exists(point => point.cutsceneType == item.type))
                content.Report(new ContentFault(file, 1, $"the hub has no CinematicCutscenePoint for {item.type}"));
        foreach (var level in content.AllAssets<LocationDataContainer>())
            foreach (var type in (CinematicCutsceneType[])[CinematicCutsceneType.LocationIntro, CinematicCutsceneType.LocationOutro])
                foreach (var fault in FaultsOf(level, type, player, content))
                    content.Report(level, fault);
    }

    private static IEnumerable<string> FaultsOf(LocationDataContainer level, CinematicCutsceneType type, CinematicCutscenePlayer player, ContentStore content)
    {
        var wanted = FilmsOf(level, type).ToArray();
        if (wanted.Length == 0)
            yield break;
        var known = player.cutsceneItemsList.Find(item => item.type == type)?.cutsceneList ?? [];
        foreach (var id in wanted.Where(id => !known.Exists(film => film.cutsceneId == id)))
            yield return $"there is no film {id} for {type}";
        var groups = content.AllAssets<LocationGroupData>().Where(group => group.locationsList.Contains(level));
        var points = PointsIn(level.sceneName, content);
        foreach (var group in groups)
            if (!points.Exists(point => point.cutsceneType == type && point.locationIndex == level.spawnPointId && point.locationGroupType == group.locationGroupType))
                yield return $"its scene has no CinematicCutscenePoint for {type} in the group {group.locationGroupType}";
    }

    private static List<CinematicCutscenePoint> PointsIn(string scene, ContentStore content) =>
        [.. content.ReadScene(scene)?.Roots.SelectMany(static root => root.GetComponentsBelow<CinematicCutscenePoint>(withHidden: true)) ?? []];
}
