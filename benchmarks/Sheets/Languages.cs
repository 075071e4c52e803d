using Korvath;

namespace Benchmarks.Sheets;

/// <summary>The languages by the names of their files in <c>content/texts</c>.</summary>
internal static class Languages
{
    public static string[] All { get; } = [MultiLanguages.English, MultiLanguages.Russian, MultiLanguages.Spanish, MultiLanguages.Deutsch, MultiLanguages.Portugal,
        MultiLanguages.Korean, MultiLanguages.Japanese, MultiLanguages.Chinese, MultiLanguages.Italian, MultiLanguages.French];

    public static void Choose(string language) => MultiLanguages.SetLanguage(Array.IndexOf(All, language));
}
