namespace Korvath;

/// <summary>Names films of the television that the game would show in vain.</summary>
internal sealed class TelevisionCheck : IContentCheck
{
    private const string Television = "windows/TelevisionWindow.xml";

    public void Check(ContentStore content)
    {
        if (content.Find(Television) is null || content.Prefab("UI/TelevisionWindow")?.GetComponent<TelevisionWindow>() is not { } set)
            return;
        foreach (var film in set.films)
            if (film.Find(content) is not { } stage || stage.GetComponent<TelevisionFilm>() is null || stage.GetComponent<ClipPlayer>() is not { Length: TelevisionWindow.Length, PlayOnShow: true })
                content.Report(new ContentFault(Television, 1, $"'{film}' is no film: it needs a TelevisionFilm, and a clip of {TelevisionWindow.Length} s that plays on show"));
    }
}
