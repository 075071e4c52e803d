namespace Korvath;

public enum RewardModifierType
{
    Add = 0,
    Multiply = 1,
}

/// <summary>What a bonus makes of a reward: more by a value, or times it.</summary>
public class AdRewardParams
{
    public RewardModifierType modifierType;
    public float value;

    /// <summary>The raised amount, in whole pieces.</summary>
    public int Apply(int amount) => modifierType == RewardModifierType.Add ? amount + (int)value : (int)(amount * value);
}
