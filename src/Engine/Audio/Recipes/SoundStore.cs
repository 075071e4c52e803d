using Engine.Audio.Synthesis;
using Engine.Platform;

namespace Engine.Audio.Recipes;

/// <summary>Has recipes rendered in the background and keeps the samples, as many as fit.</summary>
internal sealed class SoundStore(string? dataFolder, bool isHeard) : IDisposable
{
    private const long MostBytes = 64 << 20;
    private const int Workers = 2;

    private readonly SoundCache _cache = new(dataFolder);
    private readonly Lock _gate = new();
    private readonly LinkedList<Take> _wanted = []; // the next one first
    private readonly HashSet<Take> _underWork = [];
    private readonly LinkedList<Take> _kept = [];   // the latest one last
    private readonly SemaphoreSlim _work = new(0);
    private long _bytes;
    private bool _hasWorkers;
    private volatile bool _isClosed;

    /// <summary>Renders when asked instead of later, so that the same frames always sound the same.</summary>
    public bool IsImmediate { get; set; }

    public void Dispose()
    {
        _isClosed = true;
        _work.Release(Workers);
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

    /// <summary>Renders the sound some time soon, if anybody listens. Music only goes to the disk: it is in memory while it plays.</summary>
    public void Prepare(Recipe recipe)
    {
        if (!isHeard || (recipe.IsMusic && !_cache.IsOpen))
            return;
        foreach (var take in recipe.Takes)
            if (take.Rendered is null)
                Want(take, isUrgent: false);
    }

    /// <summary>Gives back the memory of what has ended and takes much of it.</summary>
    public void Release(Take take)
    {
        if (take is not Score || take.Rendered is null)
            return;
        lock (_gate)
            Drop(take);
    }

    private void Want(Take take, bool isUrgent)
    {
        lock (_gate)
        {
            if (_underWork.Contains(take))
                return;
            var isNew = !_wanted.Remove(take);
            if (isUrgent)
                _wanted.AddFirst(take);
            else
                _wanted.AddLast(take);
            if (isNew)
                _work.Release();
            StartWorkers();
        }
    }

    private void StartWorkers()
    {
        if (_hasWorkers)
            return;
        _hasWorkers = true;
        Task.Run(_cache.Tidy);
        for (var i = 0; i < Workers; i++)
            new Thread(Work) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "sounds" }.Start();
    }

    private void Work()
    {
        while (true)
        {
            _work.Wait();
            if (_isClosed)
                return;
            if (Next() is not { } take)
                continue;
            try
            {
                Bring(take);
            }
            catch (Exception error)
            {
                Log.Exception(error, null);
            }
            lock (_gate)
                _underWork.Remove(take);
        }
    }

    private Take? Next()
    {
        lock (_gate)
        {
            if (_wanted.First is not { } first)
                return null;
            _wanted.RemoveFirst();
            _underWork.Add(first.Value);
            return first.Value;
        }
    }

    private RenderedSound Bring(Take take)
    {
        if (take.Rendered is { } present)
            return present;
        var rendered = _cache.Read(take.Fingerprint);
        if (rendered is null)
        {
            rendered = take.Render();
            _cache.Write(take.Fingerprint, rendered);
        }
        lock (_gate)
            return Keep(take, rendered);
    }

    private RenderedSound Keep(Take take, RenderedSound rendered)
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

    private void Drop(Take take)
    {
        if (take.Rendered is not { } rendered)
            return;
        _kept.Remove(take);
        _bytes -= rendered.Bytes;
        take.Rendered = null;
    }
}
