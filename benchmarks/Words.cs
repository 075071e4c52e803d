using System.Globalization;
using Korvath;

namespace Benchmarks;

/// <summary>Reads what stands behind a trial's name. A word that can't be right ends the trial with a message:
/// else its table would stay empty, or tell of something else and be believed.</summary>
internal static class Words
{
    public static int Number(string word) =>
        int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : throw new WrongWord($"'{word}' is no whole number from 0 on.");

    /// <summary>The usual one where the word is left out.</summary>
    public static int Number(string[] words, int place, int usual) => words.Length > place ? Number(words[place]) : usual;

    public static float Time(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var time) ? time : throw new WrongWord($"'{word}' is no number.");

    public static LocationGroupType Group(string word) =>
        Enum.TryParse<LocationGroupType>(word, out var group) && Enum.IsDefined(group) ? group : throw WrongWord.Among(word, Enum.GetNames<LocationGroupType>());

    /// <summary>The name of a pilot's skill; the usual one where the word is left out.</summary>
    public static string Skill(string[] words, int place, string usual)
    {
        var skill = words.ElementAtOrDefault(place) ?? usual;
        CheckAll([skill], ["weak", "fair", "good"]);
        return skill;
    }

    /// <summary>Each must be one of the names.</summary>
    /// <param name="isPart">A part of a name is enough.</param>
    public static void CheckAll(IEnumerable<string> words, IEnumerable<string> names, bool isPart = false)
    {
        var known = names.ToArray();
        if (words.FirstOrDefault(word => !known.Any(name => isPart ? name.Contains(word, StringComparison.OrdinalIgnoreCase) : name == word)) is { } wrong)
            throw WrongWord.Among(wrong, known);
    }
}

/// <summary>Somebody wrote what no trial understands.</summary>
internal sealed class WrongWord(string sentence) : Exception(sentence)
{
    public static WrongWord Among(string word, IEnumerable<string> known) => new($"There is no '{word}', only {string.Join(", ", known)}.");
}
