namespace Engine.Content;

/// <summary>What the author of a misspelt name may have meant.</summary>
internal static class Spelling
{
    /// <summary>Ends a report: the nearest of the known names, or nothing if none is near.</summary>
    public static string Meant(string written, IEnumerable<string> known)
    {
        var nearest = known.Select(name => (Name: name, Distance: Distance(written.ToLowerInvariant(), name.ToLowerInvariant())))
            .Where(name => name.Distance <= Math.Max(1, (written.Length + 1) / 3)).OrderBy(static name => name.Distance).FirstOrDefault();
        return nearest.Name is null ? "" : $": is '{nearest.Name}' meant?";
    }

    /// <summary>How many letters must be changed, added or left out.</summary>
    private static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        for (var i = 1; i <= from.Length; i++)
        {
            var before = row[0];
            row[0] = i;
            for (var j = 1; j <= to.Length; j++)
                (before, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, before + (from[i - 1] == to[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
