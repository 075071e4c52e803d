using System.Globalization;

namespace Korvath.Storage;

/// <summary>A flag: only a stored 1 is true.</summary>
public class StoredBool(string storageKey, bool defaultValue = false) : StoredValue<bool>(storageKey, defaultValue)
{
    protected override bool GetValue() => Preferences.GetInt(_storageKey, _defaultValue ? 1 : 0) == 1;

    protected override void SetValue(bool value) => Preferences.Set(_storageKey, value ? 1 : 0);

    protected override bool ClampValue(bool value, bool lower, bool upper) => value;
}

public class StoredInt(string storageKey, int defaultValue = 0) : StoredValue<int>(storageKey, defaultValue)
{
    public void Increase() => Value++;

    public void Decrease() => Value--;

    protected override int GetValue() => Preferences.GetInt(_storageKey, _defaultValue);

    protected override void SetValue(int value) => Preferences.Set(_storageKey, value);
}

public class StoredFloat(string storageKey, float defaultValue = 0) : StoredValue<float>(storageKey, defaultValue)
{
    protected override float GetValue() => Preferences.GetFloat(_storageKey, _defaultValue);

    protected override void SetValue(float value) => Preferences.Set(_storageKey, value);
}

public class StoredString(string storageKey, string? defaultValue = "") : StoredValue<string?>(storageKey, defaultValue)
{
    protected override string? GetValue() => Preferences.GetText(_storageKey, _defaultValue!);

    protected override void SetValue(string? value)
    {
        if (value is null)
            Preferences.Delete(_storageKey);
        else
            Preferences.Set(_storageKey, value);
    }

    protected override string? ClampValue(string? value, string? lower, string? upper) => value;
}

/// <summary>A date as readable text, exact to the second. A text that is no date reads as the default.</summary>
public class StoredDate(string storageKey, DateTime defaultValue) : StoredValue<DateTime>(storageKey, defaultValue)
{
    private const string Pattern = "MM/dd/yyyy HH:mm:ss";

    protected override DateTime GetValue() =>
        DateTime.TryParse(Preferences.GetText(_storageKey), CultureInfo.InvariantCulture, out var date) ? date : _defaultValue;

    protected override void SetValue(DateTime value) => Preferences.Set(_storageKey, value.ToString(Pattern, CultureInfo.InvariantCulture));
}

/// <summary>A date with its kind. A text that is no date reads as the default.</summary>
public class StoredDateTime(string storageKey, DateTime defaultValue) : StoredValue<DateTime>(storageKey, defaultValue)
{
    protected override DateTime GetValue() => PackedDate.TryRead(Preferences.GetText(_storageKey), out var date) ? date : _defaultValue;

    protected override void SetValue(DateTime value) => Preferences.Set(_storageKey, PackedDate.Write(value));
}
