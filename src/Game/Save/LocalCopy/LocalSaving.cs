namespace Korvath;

/// <summary>Writes a record to the device in steps of a frame each, so that no frame halts for it.</summary>
internal sealed class LocalSaving(Component owner)
{
    private Routine? _steps;
    private SaveData? _waiting;

    public bool IsDone => _waiting is null;

    /// <summary>An earlier saving that still runs is given up for this one.</summary>
    public void Start(SaveData record)
    {
        Begin(record);
        if (LocalCopy.Exists)
            _steps = owner.StartRoutine(Write(record));
        else
            Finish(); // with the first record, who plays and what he has must reach the disk together
    }

    /// <summary>Only notes the record for <see cref="Finish"/>.</summary>
    public void Begin(SaveData record)
    {
        Stop();
        _waiting = record;
    }

    public void Stop()
    {
        _steps?.Stop();
        _waiting = null;
    }

    /// <summary>Does at once what is left, for the scene or the program may end.</summary>
    public void Finish()
    {
        if (_waiting is not { } record)
            return;
        Stop();
        LocalCopy.Write(AESCryptography.ToAes256(record.ToJson()));
    }

    private IEnumerator<Wait> Write(SaveData record)
    {
        yield return Wait.Frame;
        var text = record.ToJson();
        yield return Wait.Frame;
        var encrypted = AESCryptography.ToAes256(text);
        yield return Wait.Frame;
        LocalCopy.Write(encrypted);
        _waiting = null;
    }
}
