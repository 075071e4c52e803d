namespace Korvath.Storage;

/// <summary>One setting or counter that the device remembers under a fixed key. Nothing is kept here: each read asks the store.</summary>
public abstract class StoredValue<T>(string storageKey, T defaultValue)
{
    protected readonly string _storageKey = storageKey;
    protected readonly T _defaultValue = defaultValue;
    private (T Lower, T Upper)? _bounds;

    public T Value
    {
        get => GetValue();
        set => SetValue(Clamp(value));
    }

    /// <summary>True for a key that holds anything.</summary>
    public bool IsValueStored() => Preferences.Has(_storageKey);

    public void ResetValue() => SetValue(_defaultValue);

    /// <summary>Holds for what is set from now on.</summary>
    public void SetBounds(T lower, T upper) => _bounds = (lower, upper);

    internal bool IsAtLeastUpperBound(T value) => _bounds is { } bounds && Comparer<T>.Default.Compare(value, bounds.Upper) >= 0;

    internal bool IsAtMostLowerBound(T value) => _bounds is { } bounds && Comparer<T>.Default.Compare(value, bounds.Lower) <= 0;

    internal T Clamp(T value) => _bounds is { } bounds ? ClampValue(value, bounds.Lower, bounds.Upper) : value;

    protected abstract T GetValue();

    protected abstract void SetValue(T value);

    protected virtual T ClampValue(T value, T lower, T upper) =>
        Comparer<T>.Default.Compare(value, lower) < 0 ? lower : Comparer<T>.Default.Compare(value, upper) > 0 ? upper : value;
}
