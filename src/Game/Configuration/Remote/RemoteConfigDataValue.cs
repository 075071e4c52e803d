namespace Korvath;

/// <summary>A variant of a remote key, or its default: the value by which the server names it, and what it stands for.</summary>
public class RemoteConfigDataValue
{
    public string stringValue = "";
    public bool boolValue;
    public float floatValue;
    public int intValue;

    public RemoteConfigSubjectType associatedSubjectType;
    public string stringSubject = "";
    public Vector2 vector2Subject;
    public BankItemCategory bankItemCategory;

    /// <summary>The place within the category, from 1.</summary>
    public int bankItemId;

    [Optional] public RewardItemAsset? rewardItem;

    public object ValueOf(RemoteConfigValueType type) => type switch
    {
        RemoteConfigValueType.Boolean => boolValue,
        RemoteConfigValueType.Float => floatValue,
        RemoteConfigValueType.Integer => intValue,
        _ => stringValue,
    };
}

/// <summary>What a variant stands for.</summary>
public enum RemoteConfigSubjectType
{
    String = 0,
    Vector2 = 1,
    DefaultValue = 2,
    BankItemFocus = 3,
    RewardItem = 4,
}
