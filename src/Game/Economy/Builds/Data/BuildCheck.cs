namespace Korvath;

/// <summary>Builds that saves would mix up, or that nobody could finish.</summary>
internal sealed class BuildCheck : IContentCheck
{
    private static readonly string[] Managers = ["managers/CarBuild", "managers/CannonBuild"];

    public void Check(ContentStore content)
    {
        foreach (var name in Managers)
            if (content.Find($"prefabs/{name}.xml") is not null && content.Prefab(name)?.GetComponent<AbstractBuildManager>() is { } build)
                foreach (var fault in FaultsOf(build.detailsList))
                    content.Report(new ContentFault($"prefabs/{name}.xml", 1, fault));
    }

    private static IEnumerable<string> FaultsOf(List<AbstractBuildManager.DetailItem> parts)
    {
        if (parts.Count % AbstractDetailsWindow.ChapterSize != 1)
            yield return $"detailsList: the first part stands alone and the others in threes, which {parts.Count} are not";
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i].data.detailId != i)
                yield return $"detailsList: '{parts[i].data}' must stand at place {parts[i].data.detailId}, by which saves know it";
            if (parts[i].data.detailsCount <= 0)
                yield return $"detailsList: '{parts[i].data}' has no price, so nobody could buy it";
        }
    }
}
