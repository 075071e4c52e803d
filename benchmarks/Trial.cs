using System.Text.RegularExpressions;

namespace Benchmarks;

/// <param name="Usage">Its name and what follows it; what may be left out stands in brackets.</param>
internal sealed record Trial(string Usage, string Tells, Func<string[], int> Run)
{
    public bool IsMeant(string[] words)
    {
        var needed = Regex.Replace(Usage, @" \[.*", "").Split(' ');
        return words.Length >= needed.Length && words[0] == needed[0];
    }
}
