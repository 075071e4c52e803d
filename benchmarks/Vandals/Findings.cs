namespace Benchmarks.Vandals;

/// <summary>What somebody did, and what he found wrong: each thing once, with the last acts before it.</summary>
internal sealed class Findings(int seed)
{
    private const int Remembered = 20;

    private static readonly bool Traces = Environment.GetEnvironmentVariable("VANDAL") is not null;

    private readonly List<string> _acts = [];
    private readonly HashSet<string> _told = [];

    /// <summary>Of play, on the game's own clock.</summary>
    public float Seconds { get; set; }

    public int Count => _told.Count;

    public string LastAct => _acts.LastOrDefault("nothing");

    public void Note(string act)
    {
        _acts.Add(act);
        if (Traces)
            Console.WriteLine($"{Seconds:0.00} {act}");
        if (_acts.Count > Remembered)
            _acts.RemoveAt(0);
    }

    /// <param name="kind">What is told once, however often it happens.</param>
    public void Tell(string kind, string details = "")
    {
        if (_told.Add(kind))
            Console.WriteLine($"## {seed} at {FrameRates.Of(seed)} frames a second with {MainDevices.Of(seed)}, after {Seconds:0} s: {kind}{(details.Length > 0 ? $"\n   {details}" : "")}\n   he did: {string.Join("; ", _acts)}");
    }
}
