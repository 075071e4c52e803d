using Engine.Audio.Synthesis;
using Engine.Platform;

namespace Engine.Audio.Recipes;

/// <summary>Has recipes rendered in the background and keeps the samples, as many as fit. What is due comes first:
/// whatever takes long and nobody waits for, packing above all, has a thread of its own.</summary>
internal sealed class SoundStore(string? dataFolder, bool isHeard) : IDisposable
{
    private const long MostBytes = 64 << 20;
    private const long MostAhead = MostBytes * 3 / 4; // the rest is for what is really played
    private const float Long = 4; // seconds; what lasts longer has time to come from the disk
    private const int Workers = 2;

    private readonly SoundCache _cache = new(dataFolder);
    private readonly Lock _gate = new();
    private readonly LinkedList<Take> _wanted = []; // the next one first
    private readonly Queue<Take> _ahead = [];       // for whom nobody waits yet
    private readonly Queue<Take> _longAhead = [];
    private readonly Queue<(Take Take, RenderedSound Sound)> _unpacked = [];
    private readonly HashSet<Take> _underWork = [];
    private readonly HashSet<Take> _awaited = [];   // of those under work
    private readonly LinkedList<Take> _kept = [];   // the one used last at the end
    private readonly SemaphoreSlim _work = new(0);
    private readonly SemaphoreSlim _patientWork = new(0);
    private long _bytes;
    private bool _hasWorkers;
    private volatile bool _isClosed;

    /// <summary>Renders when asked instead of later, so that the same frames always sound the same.</summary>
    public bool IsImmediate { get; set; }

    public void Dispose()
    {
        _isClosed = true;
        _work.Release(Workers);
        _patientWork.Release();
    }

    /// <summary>A take by chance, but not the last one again. If it isn't rendered yet another one plays, and it is rendered for the next time.</summary>
    public Take Choose(Recipe recipe, Random chance)
    {
        var takes = recipe.Takes;
        var number = recipe.LastTake is { } last && takes.Count > 1 ? (last + 1 + chance.Next(takes.Count - 1)) % takes.Count : chance.Next(takes.Count);
        if (isHeard && !IsImmediate && takes.Count > 1)
            number = FindReady(recipe, number);
        recipe.LastTake = number;
        Touch(takes[number]);
        return takes[number];
    }

    /// <summary>The samples; none while they are still being made, which then goes before all that was only prepared.</summary>
    public RenderedSound? Get(Take take)
    {
        if (take.Rendered is { } rendered)
            return rendered;
        if (IsImmediate)
            return Bring(take);
        Want(take, isUrgent: true);
        return null;
    }

    /// <summary>Has a sound ready before it is first heard, if anybody listens. What is long only goes to the disk.</summary>
    public void Prepare(Recipe recipe)
    {
        if (!isHeard)
            return;
        var (take, isLong) = (recipe.Takes[0], recipe.Takes[0].Length >= Long);
        lock (_gate)
            (isLong ? _longAhead : _ahead).Enqueue(take);
        (isLong ? _patientWork : _work).Release();
        StartWorkers();
    }

    /// <summary>The samples, made at once if they aren't there.</summary>
    public RenderedSound Bring(Take take)
    {
        if (take.Rendered is { } present)
            return present;
        if (_cache.Read(take.Fingerprint) is { } known)
            return Keep(take, known);
        var rendered = Keep(take, take.Render());
        if (_hasWorkers)
            PackLater(take, rendered);
        else
            _cache.Write(take.Fingerprint, rendered);
        return rendered;
    }

    /// <summary>Frees the samples of music that has ended; those of sounds are small and stay.</summary>
    public void Release(Take take)
    {
        if (take is not Score || take.Rendered is null)
            return;
        lock (_gate)
            Drop(take);
    }

    /// <summary>The wished take or the next one that is there, the last one only if there is no other.</summary>
    private int FindReady(Recipe recipe, int wished)
    {
        var takes = recipe.Takes;
        var ready = -1;
        for (var i = 0; i < takes.Count; i++)
        {
            var number = (wished + i) % takes.Count;
            if (takes[number].Rendered is null)
                Want(takes[number], isUrgent: false);
            else if (ready < 0 || ready == recipe.LastTake)
                ready = number;
        }
        return ready < 0 ? 0 : ready; // the first was prepared, so it comes soonest
    }

    private void Want(Take take, bool isUrgent)
    {
        lock (_gate)
        {
            if (_underWork.Contains(take))
            {
                _awaited.Add(take);
                return;
            }
            var isNew = !_wanted.Remove(take);
            if (isUrgent)
                _wanted.AddFirst(take);
            else
                _wanted.AddLast(take);
            if (isNew)
                _work.Release();
        }
        StartWorkers();
    }

    private void StartWorkers()
    {
        lock (_gate)
        {
            if (_hasWorkers)
                return;
            _hasWorkers = true;
        }
        Task.Run(_cache.Tidy);
        for (var i = 0; i < Workers; i++)
            new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "sounds" }.Start();
        new Thread(WorkPatiently) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "sounds for later" }.Start();
    }

    private void Work()
    {
        while (true)
        {
            _work.Wait();
            if (_isClosed)
                return;
            if (Next() is not var (take, isAhead))
                continue;
            Try(() =>
            {
                if (isAhead && Interlocked.Read(ref _bytes) >= MostAhead) // never in the place of what is in use
                    BringToDisk(take);
                else
                    Bring(take);
            });
            EndWork(take);
        }
    }

    private void WorkPatiently()
    {
        while (true)
        {
            _patientWork.Wait();
            if (_isClosed)
                return;
            (Take Take, RenderedSound Sound) made;
            Take? ahead = null;
            lock (_gate)
                if (!_unpacked.TryDequeue(out made) && (!_longAhead.TryDequeue(out ahead) || !_underWork.Add(ahead)))
                    continue; // or another thread makes it already
            Try(() =>
            {
                if (ahead is null)
                    _cache.Write(made.Take.Fingerprint, made.Sound);
                else if (ahead.Rendered is null)
                    BringToDisk(ahead);
            });
            if (ahead is not null)
                EndWork(ahead);
        }
    }

    private void EndWork(Take take)
    {
        lock (_gate)
        {
            _underWork.Remove(take);
            _awaited.Remove(take);
        }
    }

    private static void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            Log.Exception(error, null);
        }
    }

    private (Take Take, bool IsAhead)? Next()
    {
        lock (_gate)
        {
            if (_wanted.First is { } first)
            {
                _wanted.RemoveFirst();
                _underWork.Add(first.Value);
                return (first.Value, false);
            }
            if (!_ahead.TryDequeue(out var take))
                return null;
            _underWork.Add(take);
            return (take, true);
        }
    }

    private void BringToDisk(Take take)
    {
        if (!_cache.IsOpen || _cache.Has(take.Fingerprint))
            return;
        var rendered = take.Render();
        bool isDue;
        lock (_gate)
            isDue = _awaited.Contains(take);
        if (isDue)
            Keep(take, rendered);
        _cache.Write(take.Fingerprint, rendered);
    }

    private void PackLater(Take take, RenderedSound rendered)
    {
        if (!_cache.IsOpen)
            return;
        lock (_gate)
            _unpacked.Enqueue((take, rendered));
        _patientWork.Release();
    }

    private RenderedSound Keep(Take take, RenderedSound rendered)
    {
        lock (_gate)
        {
            // Two threads may have made the same one.
            if (take.Rendered is { } present)
                return present;
            take.Rendered = rendered;
            _kept.AddLast(take);
            _bytes += rendered.Bytes;
            while (_bytes > MostBytes && _kept.First!.Value != take)
                Drop(_kept.First.Value);
            return rendered;
        }
    }

    private void Touch(Take take)
    {
        lock (_gate)
            if (take.Rendered is not null && _kept.Remove(take))
                _kept.AddLast(take);
    }

    private void Drop(Take take)
    {
        if (take.Rendered is not { } rendered)
            return;
        _kept.Remove(take);
        _bytes -= rendered.Bytes;
        take.Rendered = null;
    }
}
