using System.Globalization;
using Services.RemoteValues;

namespace Korvath;

/// <summary>One remote key with its default and the variants that are tried.</summary>
public class RemoteConfigDataKey : DataAsset
{
    public string key = "";
    public RemoteConfigValueType valueType;
    public RemoteConfigDataValue defaultValue;
    public List<RemoteConfigDataValue> testValues = [];

    /// <summary>Takes <see cref="debugDataValue"/> whatever was fetched.</summary>
    public bool isDebugModeNow;

    [Optional] public RemoteConfigDataValue? debugDataValue;

    [RunTime] public string fetchedStringValue = "";
    [RunTime] public bool fetchedBoolValue;
    [RunTime] public float fetchedFloatValue;
    [RunTime] public int fetchedIntValue;

    public bool IsFetched { get; private set; }

    /// <summary>Only texts choose among the variants.</summary>
    public RemoteConfigDataValue GetActualConfigDataValue()
    {
        if (isDebugModeNow)
        {
            if (debugDataValue is null)
                Log.Warning("RemoteConfigDataKey.GetActualConfigValue() error: debugDataValue is null");
            return debugDataValue ?? defaultValue;
        }
        if (valueType != RemoteConfigValueType.String || fetchedStringValue.Length == 0)
            return defaultValue;
        return testValues.Find(variant => variant.stringValue == fetchedStringValue) ?? defaultValue;
    }

    public void SetFetchedValue(RemoteValue value)
    {
        IsFetched = true;
        switch (valueType)
        {
            case RemoteConfigValueType.String:
                fetchedStringValue = value.Text;
                break;
            case RemoteConfigValueType.Boolean:
                fetchedBoolValue = value.Flag;
                break;
            case RemoteConfigValueType.Float:
                fetchedFloatValue = (float)value.Number;
                break;
            case RemoteConfigValueType.Integer:
                fetchedIntValue = unchecked((int)value.Whole);
                break;
        }
    }

    public string GetFetchedValueLog() => valueType switch
    {
        RemoteConfigValueType.Boolean => fetchedBoolValue.ToString(),
        RemoteConfigValueType.Float => fetchedFloatValue.ToString(CultureInfo.InvariantCulture),
        RemoteConfigValueType.Integer => fetchedIntValue.ToString(CultureInfo.InvariantCulture),
        _ => fetchedStringValue,
    };
}

public enum RemoteConfigValueType
{
    String = 0,
    Boolean = 1,
    Float = 2,
    Integer = 3,
}
