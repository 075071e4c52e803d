namespace Korvath.Storage;

/// <summary>An observable value that the device remembers. It reads the store once, when it is made.</summary>
public abstract class EventValueStored<T>(T defaultValue, StoredValue<T> stored) : EventValue<T>(stored.Value)
{
    public override void AssignValue(T value)
    {
        var allowed = stored.Clamp(value);
        stored.Value = allowed;
        base.AssignValue(allowed);
    }

    public void ResetValue() => Value = defaultValue;

    /// <summary>Holds for what is set from now on.</summary>
    public void SetBounds(T lower, T upper) => stored.SetBounds(lower, upper);

    public bool IsValueStored() => stored.IsValueStored();

    public bool IsMax() => stored.IsAtLeastUpperBound(Value);

    public bool IsMin() => stored.IsAtMostLowerBound(Value);
}

public class EventStoredInt(int defaultValue, string storageKey) : EventValueStored<int>(defaultValue, new StoredInt(storageKey, defaultValue))
{
    public void Increase() => Value++;

    public void Decrease() => Value--;
}

public class EventStoredFloat(float defaultValue, string storageKey) : EventValueStored<float>(defaultValue, new StoredFloat(storageKey, defaultValue));
