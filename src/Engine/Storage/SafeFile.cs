using System.Diagnostics;
using Engine.Platform;

namespace Engine.Storage;

/// <summary>A file that is whole at every moment: a new one is written beside it and takes its place, and the one before is kept.</summary>
public sealed class SafeFile(string path)
{
    /// <summary>Seconds.</summary>
    private const int LongestWait = 3;

    private string New => path + ".new";

    private string Kept => path + ".kept";

    /// <summary>The newest whole version, which then stands in the file's place; none if there is none.
    /// The parser throws for what is damaged.</summary>
    public T? Read<T>(Func<byte[], T> parse) where T : class
    {
        string? fault = null;
        // The new file stands before the kept one: writing may have ended between the two renamings.
        foreach (var candidate in (ReadOnlySpan<string>)[path, New, Kept])
        {
            if (!File.Exists(candidate) || TryRead(candidate, parse, ref fault) is not { } found)
                continue;
            if (candidate != path)
            {
                Log.Warning($"{fault ?? $"'{Path.GetFileName(path)}' is missing"}; '{Path.GetFileName(candidate)}' takes its place.");
                Reinstate(candidate);
            }
            return found;
        }
        if (fault is not null)
        {
            Log.Warning($"{fault}; no other copy is whole.");
            SetAside();
        }
        return null;
    }

    /// <summary>The version before the present one takes its place, if a test finds it good.</summary>
    public T? ReadKept<T>(Func<byte[], T> parse, Predicate<T> isGood) where T : class
    {
        string? fault = null;
        if (!File.Exists(Kept) || TryRead(Kept, parse, ref fault) is not { } found || !isGood(found))
            return null;
        Reinstate(Kept);
        return found;
    }

    /// <summary>False if the disk is full or the folder can't be written.</summary>
    public bool Write(byte[] content)
    {
        try
        {
            using (var file = new FileStream(New, FileMode.Create, FileAccess.Write))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            if (File.Exists(path))
                File.Move(path, Kept, overwrite: true);
            File.Move(New, path);
            Try(FlushName);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once(LogLevel.Error, $"Nothing can be saved: {error.Message}");
            return false;
        }
    }

    /// <summary>A disk takes its time with names: if the power failed up to half a minute later, the next start would find the version before under this one.</summary>
    private void FlushName()
    {
        using var file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
        RandomAccess.FlushToDisk(file);
    }

    /// <summary>Before anything is written, or the next write would empty or replace the only whole copy.</summary>
    private void Reinstate(string copy)
    {
        SetAside();
        Try(() => File.Move(copy, path, overwrite: true));
    }

    /// <summary>Keeps a damaged file aside: somebody may still mend it by hand.</summary>
    private void SetAside() => Try(() =>
    {
        try
        {
            File.Copy(path, $"{path}.damaged", overwrite: true);
        }
        catch (UnauthorizedAccessException)
        {
            File.Move(path, $"{path}.damaged", overwrite: true); // it belongs to another user, and the second write from now would delete it
        }
    });

    /// <summary>In a folder that can't be written all stays as it is, and the game plays on.</summary>
    private static void Try(Action act)
    {
        try
        {
            act();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    private static T? TryRead<T>(string file, Func<byte[], T> parse, ref string? fault) where T : class
    {
        try
        {
            return parse(ReadBytes(file));
        }
        catch (Exception error) when (error is not OutOfMemoryException)
        {
            fault ??= $"'{Path.GetFileName(file)}' is damaged ({error.Message})";
            return null;
        }
    }

    /// <summary>A scanner or a backup may hold it for a moment. On a failing disk each try may take many seconds.</summary>
    private static byte[] ReadBytes(string file)
    {
        var begun = Stopwatch.GetTimestamp();
        while (true)
        {
            try
            {
                return File.ReadAllBytes(file);
            }
            catch (IOException) when (Stopwatch.GetElapsedTime(begun).TotalSeconds < LongestWait)
            {
                Thread.Sleep(100);
            }
        }
    }
}
