using System.Diagnostics;
using System.Globalization;
using System.Reflection;

namespace Benchmarks.Kills;

/// <summary>One player's folder, on which the program starts and is killed time after time.</summary>
internal sealed class Lane(string kind, int seed)
{
    /// <summary>Milliseconds until the kill. Most come much sooner; the way through a run takes long.</summary>
    private const int LongestLife = 3000;

    private readonly Random _chance = new(seed);
    private readonly Lock _gate = new();
    private long? _confirmed; // nothing before the first start
    private long _tried;
    private TaskCompletionSource _found = new();

    public string Kind => kind;

    public List<string> Faults { get; } = [];

    public int Kills { get; private set; }

    /// <summary>How often a start told what a kill had left.</summary>
    public int Looks { get; private set; }

    public void Run(Func<bool> isOver)
    {
        var folder = Directory.CreateTempSubdirectory("kills").FullName;
        for (; !isOver() && Faults.Count == 0; Kills++)
            Kill(folder, isHasty: Kills % 4 == 3);
        if (Faults.Count == 0)
            Directory.Delete(folder, recursive: true);
        else
            Faults.Add($"See {folder}");
    }

    /// <summary>A hasty kill comes while the program starts, or just after.</summary>
    private void Kill(string folder, bool isHasty)
    {
        _found = new TaskCompletionSource();
        using var victim = Start(folder);
        if (isHasty)
            Thread.Sleep(_chance.Next(600));
        else if (!_found.Task.Wait(KillTrial.Patience))
            Faults.Add($"{kind}: a start found nothing.");
        else
            Thread.Sleep((int)(LongestLife * Math.Pow(_chance.NextDouble(), 3)));
        victim.Kill();
        victim.WaitForExit(); // until all that it told was read
    }

    private Process Start(string folder)
    {
        var program = Environment.ProcessPath!;
        var start = new ProcessStartInfo(program) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(program) == "dotnet")
            start.ArgumentList.Add(Assembly.GetExecutingAssembly().Location);
        foreach (var word in (string[])["kills", "victim", kind, folder])
            start.ArgumentList.Add(word);
        var victim = new Process { StartInfo = start };
        victim.OutputDataReceived += (_, line) => Hear(line.Data);
        victim.Start();
        victim.BeginOutputReadLine();
        return victim;
    }

    private void Hear(string? line)
    {
        if (line?.Split(' ') is not [[Victim.Mark, .. var word], var number])
            return;
        var worth = long.Parse(number, CultureInfo.InvariantCulture);
        lock (_gate)
            switch (word)
            {
                case Victim.Tries:
                    _tried = worth;
                    break;
                case Victim.Kept:
                    _confirmed = worth;
                    break;
                case Victim.Finds:
                    Judge(worth);
                    break;
            }
    }

    private void Judge(long found)
    {
        if (_confirmed is { } least)
        {
            Looks++;
            if (found < least || found > _tried)
                Faults.Add($"{kind}: {found} was found where {least} was confirmed and {_tried} tried.");
        }
        _confirmed = _tried = found;
        _found.TrySetResult();
    }
}
